import type {FreeToPlayQuestion, Leaderboard, PickEmContestType, ScoreGroup} from '@/services/records';

import type {World} from '../world';
import {choiceId, scoring, type FreeContest, type FreeEntry, type FreeQuestion} from '../world/freeContests';
import {describeGame, createMediaImage, text} from './common';
import {getUserImage} from './entries';

function describeQuestion(
  question: FreeQuestion,
  {seed, start}: FreeContest,
  {clock}: World,
): FreeToPlayQuestion {
  const {id: _id, game, quiz} = question;
  if (game) {
    return {
      __typename: 'GameScoreQuestionType',
      _id,
      league: game.league.id,
      scheduled: clock.toIsoDate(game.start),
      range: {start: 0, end: 9},
      game: describeGame(game, clock),
    };
  }
  const common = {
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
  return 'choices' in quiz
    ? {
        ...common,
        __typename: 'GenericMultipleChoiceType',
        type: 'genericMultipleChoice',
        renderType: 'genericMultipleChoice',
        choices: quiz.choices.map((title, i) => ({
          _id: choiceId(question, i),
          type: 'text',
          title,
          subtitle: quiz.hints?.[i],
        })),
      }
    : {...common, __typename: 'ExactStatType', type: 'exactStat', renderType: 'exactStat', range: quiz.range};
}

export function describeFreeContest(contest: FreeContest, world: World): PickEmContestType {
  const {seed, start, prizes, questions} = contest;
  const isScores = seed.renderType === 'gameScore';
  return {
    _id: seed.id,
    type: 'pickEm',
    scheduled: world.clock.toIsoDate(start),
    title: seed.title,
    renderType: isScores ? 'gameScore' : 'multiSport',
    howToPlay: {
      contestLogo: createMediaImage(`/logos/${seed.renderType}.png`),
      exampleImage: createMediaImage(`/examples/${seed.renderType}.png`),
      backgroundColor: isScores ? '#14532D' : '#3D348B',
    },
    prize: prizes,
    questions: questions.map(question => describeQuestion(question, contest, world)),
    ...(isScores && {questionScoring: scoring}),
  };
}

const leaderboardText = (name: string, options: Record<string, unknown>) =>
  text(`entries.pickEm.${name}`, options);

function describeLeaders(entries: FreeEntry[]) {
  const names = entries.slice(0, 2).map(({player}) => player.username);
  const more = entries.length - names.length;
  return leaderboardText(`leaderboard.${more ? 'scoreGroupLeaders' : 'scoreGroupLeader'}`, {
    usernames: names.join(', '),
    more,
  });
}

/** The standings as they are now; the passes before are gone. */
export function describeLeaderboard(contest: FreeContest, {freeContests}: World): Leaderboard {
  const pot = freeContests.getPrizePool(contest);
  return {
    type: 'scoreGroups',
    contestId: contest.seed.id,
    groupId: 'g1',
    pass: contest.pass,
    scoreGroups: freeContests.getStandings(contest).map(({score, entries}, i): ScoreGroup => {
      const isShared = entries.length > 1;
      return {
        score,
        title: describeLeaders(entries),
        scoring: leaderboardText('leaderboard.score', {score}),
        ...(i === 0 && {
          winnings: leaderboardText(`leaderboard.${isShared ? 'winningsShared' : 'winnings'}`, {
            winnings: Math.floor(pot / entries.length),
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

/** One group by itself, under a title of its own. */
export function describeScoreGroup(contest: FreeContest, score: number, world: World) {
  const group = describeLeaderboard(contest, world).scoreGroups?.find(candidate => candidate.score === score);
  return group && {...group, title: leaderboardText('leaderboardScoreGroup.title', {score})};
}
