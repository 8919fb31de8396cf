/*
 * Serializes free contests, their questions and their leaderboards for the app. Each question
 * becomes one of three types, depending on whether it has a game, a list of choices or neither.
 * Standings come from the world in groups of equal score, and the view of a single group is taken
 * from the complete leaderboard so that both agree.
 */
import type {FreeToPlayQuestion, Leaderboard, PickEmContestType, ScoreGroup} from '@/services/records';

import type {World} from '../world';
import {
  getChoiceId,
  scoring,
  type FreeContest,
  type FreeEntry,
  type FreeQuestion,
} from '../world/freeContests';
import {serializeGame, createMediaImage, createText} from './common';
import {getUserImage} from './entries';

function serializeQuestion(
  question: FreeQuestion,
  {seed, start}: FreeContest,
  {clock}: World,
): FreeToPlayQuestion {
  const {id: _id, game, quiz} = question;
  // Questions with a game return early, so the code below can rely on a quiz.
  if (game) {
    return {
      __typename: 'GameScoreQuestionType',
      _id,
      league: game.league.id,
      scheduled: clock.toIsoDate(game.start),
      range: {start: 0, end: 9},
      game: serializeGame(game, clock),
    };
  }
  // The constant assertions keep the literal types, which would otherwise widen to string because
  // this object is built apart from the return type. Answers lock when the contest starts.
  const commonFields = {
    _id,
    contestId: seed.id,
    league: 'custom' as const,
    status: 'available' as const,
    lockBehavior: {type: 'changeAtFutureDate' as const, details: {lockTime: clock.toIsoDate(start)}},
    title: quiz.title,
    titleLine2: quiz.titleLine2,
    subTitle: quiz.subTitle,
    summaryTitle: quiz.summary,
    trackingTitle: quiz.tracking,
    ...(quiz.color && {
      theme: {choiceColor: quiz.color, fontColor: '#FFFFFF', image: createMediaImage(`/quiz/${_id}.png`)},
    }),
  };
  // A quiz without choices asks for a number within a range.
  if (!('choices' in quiz)) {
    return {
      ...commonFields,
      __typename: 'ExactStatType',
      type: 'exactStat',
      renderType: 'exactStat',
      range: quiz.range,
    };
  }
  // Choice IDs derive from the position, and serializeQuizPick creates them the same way to find
  // the selected title. Reordering the choices would therefore change what saved answers refer to.
  // Hints are matched by position too and may be missing.
  return {
    ...commonFields,
    __typename: 'GenericMultipleChoiceType',
    type: 'genericMultipleChoice',
    renderType: 'genericMultipleChoice',
    choices: quiz.choices.map((title, i) => ({
      _id: getChoiceId(question, i),
      type: 'text',
      title,
      subtitle: quiz.hints?.[i],
    })),
  };
}

export function serializeFreeContest(contest: FreeContest, world: World): PickEmContestType {
  const {seed, start, prizes, questions} = contest;
  // Every other render type is reported as "multiSport", but the image paths below still use the
  // seed's own value.
  const isGameScore = seed.renderType === 'gameScore';
  return {
    _id: seed.id,
    type: 'pickEm',
    scheduled: world.clock.toIsoDate(start),
    title: seed.title,
    renderType: isGameScore ? 'gameScore' : 'multiSport',
    howToPlay: {
      contestLogo: createMediaImage(`/logos/${seed.renderType}.png`),
      exampleImage: createMediaImage(`/examples/${seed.renderType}.png`),
      backgroundColor: isGameScore ? '#14532D' : '#3D348B',
    },
    prize: prizes,
    questions: questions.map(question => serializeQuestion(question, contest, world)),
    ...(isGameScore && {questionScoring: scoring}),
  };
}

const createLeaderboardText = (name: string, options: Record<string, unknown>) =>
  createText(`entries.pickEm.${name}`, options);

function createLeadersText(entries: FreeEntry[]) {
  // At most two names are shown. Five tied entries give two names and a count of 3 more, while two
  // entries give both names, no others and the key without a count.
  const names = entries.slice(0, 2).map(({player}) => player.username);
  const otherCount = entries.length - names.length;
  const key = otherCount ? 'leaderboard.scoreGroupLeaders' : 'leaderboard.scoreGroupLeader';
  return createLeaderboardText(key, {usernames: names.join(', '), more: otherCount});
}

/** Always returns the latest leaderboard, even if the app requests an earlier version (`pass`). */
export function serializeLeaderboard(contest: FreeContest, {freeContests}: World): Leaderboard {
  const prizePool = freeContests.getPrizePool(contest);
  return {
    type: 'scoreGroups',
    contestId: contest.seed.id,
    groupId: 'g1',
    pass: contest.pass,
    scoreGroups: freeContests.getStandings(contest).map(({score, entries}, i): ScoreGroup => {
      // The winnings are shown only for the first group, so the standings must begin with the
      // highest score. Tied leaders split the pool, rounded down: 100 among three entries gives 33
      // each.
      const isShared = entries.length > 1;
      return {
        score,
        title: createLeadersText(entries),
        scoring: createLeaderboardText('leaderboard.score', {score}),
        ...(i === 0 && {
          winnings: createLeaderboardText(isShared ? 'leaderboard.winningsShared' : 'leaderboard.winnings', {
            winnings: Math.floor(prizePool / entries.length),
          }),
        }),
        users: entries.map(({id, player}) => ({
          userId: player.id,
          username: player.username,
          entryId: id,
          image: getUserImage(player),
        })),
      };
    }),
  };
}

/** Returns undefined if no player has this score. */
export function serializeScoreGroup(contest: FreeContest, score: number, world: World) {
  // Building the whole leaderboard first keeps the winnings, which depend on the group's position.
  // The score must match exactly.
  const group = serializeLeaderboard(contest, world).scoreGroups?.find(
    candidate => candidate.score === score,
  );
  // Only the title differs from the leaderboard: it names the score instead of the leading
  // players.
  return group && {...group, title: createLeaderboardText('leaderboardScoreGroup.title', {score})};
}
