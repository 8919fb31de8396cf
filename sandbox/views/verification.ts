/*
 * Serializes resolved questions for verification in one of three shapes: squad, matchup or
 * over/under. The function at the end chooses the shape for each question, and the shapes share
 * the same base fields and live statistics. Current values are read from the simulated sports
 * while serializing, so the output is a snapshot of that moment. Matchups score the two athletes
 * by comparing these values, while over/under questions ask the world for the outcome of each
 * choice.
 */
import type {
  LongRunningQuestion,
  MatchupQuestionType,
  OverUnderQuestionType,
  SquadVerificationQuestion,
} from '@/services/records';

import type {World} from '../world';
import type {Question} from '../world/questions';
import type {Performance} from '../world/sports';
import {createPlayerImage, serializeGame, createGameInfo, getStatisticKey, createText} from './common';

const serializeAthleteName = ({athlete}: Performance) => ({
  _id: athlete.id,
  firstName: athlete.firstName,
  lastName: athlete.lastName,
});

const createLiveStatistic = (performance: Performance, {sports}: World) => {
  // The value is read once, so the number and its title can't differ. A value of exactly 1 selects
  // the singular text; 0 uses the plural.
  const liveStatValue = sports.getCurrentValue(performance);
  return {
    liveStatValue,
    liveStatTitle: createText('pickSelection.questionTitles.playerLine', {
      line: liveStatValue,
      statText: getStatisticKey(performance, liveStatValue === 1 ? 'full_one' : 'full'),
    }),
  };
};

const serializeCommonFields = ({id, contest, performance, trackingStatus}: Question) => ({
  _id: id,
  contestId: contest.id,
  league: performance.game.league.id,
  trackingStatus,
});

function serializeSquadQuestion(question: Question, world: World): SquadVerificationQuestion {
  const {performance} = question;
  const {firstName, lastName} = performance.athlete;
  return {
    __typename: 'SquadQuestion',
    ...serializeCommonFields(question),
    renderType: 'squad',
    game: serializeGame(performance.game, world.clock),
    gameInfo: createGameInfo(performance, {hasTrailingDash: false}),
    title: createText('pickSelection.playerBox.title', {firstName, lastName}),
    statText: createText(getStatisticKey(performance)),
    liveStatValue: world.sports.getCurrentValue(performance),
    playerImage: createPlayerImage(performance.athlete),
  };
}

function serializeOverUnderQuestion(question: Question, world: World): OverUnderQuestionType {
  const {performance, lines, primaryLineIndex, status} = question;
  // Only the primary line is serialized, so choices on alternative lines don't appear in this
  // view.
  const line = lines[primaryLineIndex]!;
  return {
    __typename: 'OverUnderQuestionType',
    ...serializeCommonFields(question),
    renderType: 'overUnder',
    statistic: performance.statistic.id,
    line: line.value,
    periodClassifier: performance.period,
    status,
    playerImage: createPlayerImage(performance.athlete),
    pickSelectionTitle: createText(getStatisticKey(performance)),
    pickSelectionSubTitle: createText('pickSelection.questionTitles.playerLine', {
      line: line.value,
      statText: getStatisticKey(performance),
    }),
    player: serializeAthleteName(performance),
    game: serializeGame(performance.game, world.clock),
    choices: line.choices.map(({id, side}) => {
      // A canceled outcome is sent as undefined, leaving the choice without a scoring result.
      // Other outcomes pass through unchanged. The live statistic is the same for all choices,
      // since they concern one performance.
      const outcome = world.questions.getOutcome(question, id);
      return {
        _id: id,
        type: side,
        ...createLiveStatistic(performance, world),
        scoringResult: outcome === 'canceled' ? undefined : outcome,
      };
    }),
  };
}

/**
 * The result is from the point of view of the first value: 24 against 18 is correct, and 18
 * against 24 is incorrect. Equal values are tied for both sides.
 */
function getMatchupResult(value: number, opponentValue: number) {
  if (value === opponentValue) return 'tied';
  return value > opponentValue ? 'correct' : 'incorrect';
}

/** Serializes a question that compares two athletes on the same statistic. */
function serializeMatchupQuestion(question: Question, rival: Performance, world: World): MatchupQuestionType {
  const {id, performance, status} = question;
  const {sports, clock} = world;
  // Called twice with the performances swapped, so that each side is scored against the other. The
  // choice ids are built from the question's id and the side, for example "q1-over", because the
  // choices of the question's own lines aren't used here.
  const serializeChoice = (side: 'over' | 'under', own: Performance, opponent: Performance) => ({
    _id: `${id}-${side}`,
    valueAdjustment: 0,
    disabled: false,
    ...createLiveStatistic(own, world),
    scoringResult: getMatchupResult(sports.getCurrentValue(own), sports.getCurrentValue(opponent)),
    playerImage: createPlayerImage(own.athlete),
    player: serializeAthleteName(own),
    game: serializeGame(own.game, clock),
  });
  // The over side is the question's own athlete and the under side is the rival. Fields outside
  // the choices, such as the period and the status, come from the question and not from the rival.
  return {
    __typename: 'MatchupQuestionType',
    ...serializeCommonFields(question),
    renderType: 'matchups',
    statistic: performance.statistic.id,
    type: 'mostStat',
    periodClassifier: performance.period,
    status,
    pickSelectionTitle: createText('pickSelection.questionTitles.matchup', {
      matchupPrefix: 'pickSelection.matchupPrefix.most',
      statText: getStatisticKey(performance),
      periodText: `pickSelection.periodClassifiers.questionTitles.${performance.period}`,
    }),
    choices: [serializeChoice('over', performance, rival), serializeChoice('under', rival, performance)],
  };
}

/** Returns the same statistic for an athlete on the opposing team, if there is a question about it. */
function findRival(questions: Question[], {game, statistic, athlete}: Performance) {
  // Games and teams are compared by identity, statistics by id. The first match in the list wins,
  // so the result depends on the order of the questions. The team check also excludes the
  // athlete's own performance.
  const performances = questions.map(({performance}) => performance);
  return performances.find(
    other =>
      other.game === game && other.statistic.id === statistic.id && other.athlete.team !== athlete.team,
  );
}

/** Serializes resolved questions for the admin screen where operators verify results. */
export function serializeLongRunningQuestions(questions: Question[], world: World): LongRunningQuestion[] {
  // Squad questions are handled first, so they never become matchups, although they still count
  // towards the index. A question with its own rival is a matchup at any position. For the others,
  // indexes 0, 5, 10 and so on look for a rival among the given questions and fall back to
  // over/under if there is none.
  return questions.map((question, i) => {
    if (question.contest.type === 'squad') return serializeSquadQuestion(question, world);
    // Show every fifth question as a matchup. Otherwise, the admin screen would have no matchups.
    const isShownAsMatchup = i % 5 === 0;
    const rival =
      question.rival ?? (isShownAsMatchup ? findRival(questions, question.performance) : undefined);
    if (rival) return serializeMatchupQuestion(question, rival, world);
    return serializeOverUnderQuestion(question, world);
  });
}
