import type {
  LongRunningQuestion,
  MatchupQuestionType,
  OverUnderQuestionType,
  SquadVerificationQuestion,
} from '@/services/records';

import type {World} from '../world';
import type {Question} from '../world/questions';
import type {Performance} from '../world/sports';
import {createPlayerImage, describeGame, createGameInfo, statisticLabel, text} from './common';

const describeName = ({athlete}: Performance) => ({
  _id: athlete.id,
  firstName: athlete.firstName,
  lastName: athlete.lastName,
});

const liveStatistic = (performance: Performance, {sports}: World) => {
  const liveStatValue = sports.getCurrentValue(performance);
  return {
    liveStatValue,
    liveStatTitle: text('pickSelection.questionTitles.playerLine', {
      line: liveStatValue,
      statText: statisticLabel(performance, liveStatValue === 1 ? 'full_one' : 'full'),
    }),
  };
};

const common = ({id, contest, performance, trackingStatus}: Question) => ({
  _id: id,
  contestId: contest.id,
  league: performance.game.league.id,
  trackingStatus,
});

function describeDrafted(question: Question, world: World): SquadVerificationQuestion {
  const {performance} = question;
  const {firstName, lastName} = performance.athlete;
  return {
    __typename: 'SquadQuestion',
    ...common(question),
    renderType: 'squad',
    game: describeGame(performance.game, world.clock),
    gameInfo: createGameInfo(performance, {leadsToTime: false}),
    title: text('pickSelection.playerBox.title', {firstName, lastName}),
    statText: text(statisticLabel(performance)),
    liveStatValue: world.sports.getCurrentValue(performance),
    playerImage: createPlayerImage(performance.athlete),
  };
}

function describeOverUnder(question: Question, world: World): OverUnderQuestionType {
  const {performance, lines, primaryLineIndex, status} = question;
  const line = lines[primaryLineIndex]!;
  return {
    __typename: 'OverUnderQuestionType',
    ...common(question),
    renderType: 'overUnder',
    statistic: performance.statistic.id,
    line: line.value,
    periodClassifier: performance.period,
    status,
    playerImage: createPlayerImage(performance.athlete),
    pickSelectionTitle: text(statisticLabel(performance)),
    pickSelectionSubTitle: text('pickSelection.questionTitles.playerLine', {
      line: line.value,
      statText: statisticLabel(performance),
    }),
    player: describeName(performance),
    game: describeGame(performance.game, world.clock),
    choices: line.choices.map(({id, side}) => {
      const outcome = world.questions.getOutcome(question, id);
      return {
        _id: id,
        type: side,
        ...liveStatistic(performance, world),
        scoringResult: outcome === 'canceled' ? undefined : outcome,
      };
    }),
  };
}

/** Two opponents with the same statistic: who had more of it? */
function describeMatchup(question: Question, rival: Performance, world: World): MatchupQuestionType {
  const {id, performance, status} = question;
  const duel = [performance, rival] as const;
  const [own, other] = duel.map(side => world.sports.getCurrentValue(side)) as [number, number];
  const result = (value: number, against: number) =>
    value === against ? 'tied' : value > against ? 'correct' : 'incorrect';
  return {
    __typename: 'MatchupQuestionType',
    ...common(question),
    renderType: 'matchups',
    statistic: performance.statistic.id,
    type: 'mostStat',
    periodClassifier: performance.period,
    status,
    pickSelectionTitle: text('pickSelection.questionTitles.matchup', {
      matchupPrefix: 'pickSelection.matchupPrefix.most',
      statText: statisticLabel(performance),
      periodText: `pickSelection.periodClassifiers.questionTitles.${performance.period}`,
    }),
    choices: duel.map((side, i) => ({
      _id: `${id}-${i ? 'under' : 'over'}`,
      valueAdjustment: 0,
      disabled: false,
      ...liveStatistic(side, world),
      scoringResult: i ? result(other, own) : result(own, other),
      playerImage: createPlayerImage(side.athlete),
      player: describeName(side),
      game: describeGame(side.game, world.clock),
    })),
  };
}

const opponentIn = (questions: Question[], {game, statistic, athlete}: Performance) =>
  questions
    .map(({performance}) => performance)
    .find(
      other =>
        other.game === game && other.statistic.id === statistic.id && other.athlete.team !== athlete.team,
    );

/** Resolved questions that operators check: drafted players, lines, and duels of two opponents. */
export function describeLongRunning(questions: Question[], world: World): LongRunningQuestion[] {
  return questions.map((question, i) => {
    if (question.contest.type === 'squad') return describeDrafted(question, world);
    // Duels are no longer offered, but operators are to see some.
    const rival = question.rival ?? (i % 5 ? undefined : opponentIn(questions, question.performance));
    return rival ? describeMatchup(question, rival, world) : describeOverUnder(question, world);
  });
}
