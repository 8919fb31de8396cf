import {ContestRenderTypes, RewardTypes} from '@/constants/schema';
import {SoccerLeagues} from '@/constants/sports';
import type {
  CreatedEntry,
  Game,
  MultiplierRows,
  Player,
  SquadThreshold,
  WheelLayout,
  WheelSegment,
} from '@/services/records';

import {Decimal, toDecimal} from './decimals';
import {isDefined} from './nullish';

/**
 * Identifies a contest in the store. Includes the render type, because a wheel contest and a multi-line contest can
 * have the same ID.
 */
export type ContestKey = `${string}:${string}`;

export const getContestReduxKey = ({
  contestId,
  contestRenderType,
}: {
  contestId: string;
  contestRenderType: string;
}): ContestKey => `${contestId}:${contestRenderType}`;

/** Returns true for games that only newer versions of the app support. */
export const isUnsupportedGame = (renderType?: string) =>
  Boolean(renderType) && !Object.values<string | undefined>(ContestRenderTypes).includes(renderType);

export type WheelSpinProps<Selections = unknown, RawSelections = unknown> = {
  entryId: string;
  winningSegmentIndex: number;
  contestId: string;
  entryFee: CreatedEntry['entryFee'];
  multiplier: number;
  /** In cents, not rounded. */
  potentialPayout: number;
  wheelSegments: (WheelSegment & {value: number})[];
  /** The picks, including their labels and images. */
  entrySelections: Selections;
  /** Choice IDs by question ID, for spinning again with the same picks. */
  rawSelections: RawSelections;
  /** In percent. */
  payoutBoost?: number;
};

type WheelEntry<Selections, RawSelections> = Pick<
  CreatedEntry,
  '_id' | 'entryFee' | 'prizeData' | 'appliedWallets'
> & {contestId: string; selections: Selections; rawSelections: RawSelections};

function getHighestMultiplier(rows?: MultiplierRows | null) {
  const multipliers = Object.values(rows ?? {})
    .map(({multiplier}) => multiplier)
    .filter(isDefined);
  return multipliers.length ? Math.max(...multipliers) : undefined;
}

/** Returns the payout boost in percent, such as 10 for a factor of 1.1. */
function getPayoutBoost({appliedWallets}: Pick<CreatedEntry, 'appliedWallets'>) {
  const reward = appliedWallets?.rewards?.[0];
  if (reward?.type !== RewardTypes.payoutBoost || !isDefined(reward.details?.boost)) return undefined;
  return toDecimal(reward.details.boost).minus(1).times(100).toDecimalPlaces(2).toNumber();
}

/** Returns the result of the wheel, with the payout in whole cents. Returns undefined if the entry has no result. */
export function getSpinResult({entryFee, prizeData}: Pick<CreatedEntry, 'entryFee' | 'prizeData'>) {
  const multiplier = getHighestMultiplier(Object.values(prizeData ?? {})[0]?.prizes?.wheels?.prizes);
  if (!isDefined(multiplier)) return undefined;
  return {multiplier, payout: toDecimal(entryFee).times(multiplier).trunc().toNumber()};
}

/**
 * Returns the props of the wheel screen, including the segment where the wheel stops. If several segments match the
 * server's random number, picks one at random. Returns null if none matches, or if data is missing.
 */
export function getWheelSpinPropsFromMultiLineEntry<Selections, RawSelections>({
  entry,
  wheelLayout,
}: {
  entry: WheelEntry<Selections, RawSelections>;
  wheelLayout?: WheelLayout | null;
}): WheelSpinProps<Selections, RawSelections> | null {
  const prizes = Object.values(entry.prizeData ?? {})[0]?.prizes;
  const wheel = prizes?.wheels;
  const baseMultiplier = getHighestMultiplier(prizes?.default);
  const multiplier = getHighestMultiplier(wheel?.prizes);
  if (!wheelLayout || !wheel || !isDefined(baseMultiplier) || !isDefined(multiplier)) return null;

  // Some servers send numbers as strings.
  const drawnNumber = Number(wheel.rngNumber);
  const boost = Number(wheel.boost);
  const matchingIndexes = wheelLayout.flatMap((segment, index) => {
    const containsNumber = segment.start <= drawnNumber && drawnNumber <= segment.end;
    return containsNumber && Number(segment.boost) === boost ? [index] : [];
  });
  const winningSegmentIndex = matchingIndexes[Math.floor(Math.random() * matchingIndexes.length)];
  if (!isDefined(winningSegmentIndex)) return null;

  const payoutBoost = getPayoutBoost(entry);
  return {
    entryId: entry._id,
    winningSegmentIndex,
    contestId: entry.contestId,
    entryFee: entry.entryFee,
    multiplier,
    potentialPayout: toDecimal(entry.entryFee).times(multiplier).toNumber(),
    // Don't use `Decimal`. The server calculates with floating-point numbers, and the rounded values must match.
    wheelSegments: wheelLayout.map(segment => ({
      ...segment,
      value: Math.floor(segment.boost * baseMultiplier * 100) / 100,
    })),
    entrySelections: entry.selections,
    rawSelections: entry.rawSelections,
    ...(isDefined(payoutBoost) && {payoutBoost}),
  };
}

/** Returns the label of a wheel segment, such as "2.5x". */
export function formatMultiplierForWheelSegment(value: number | string) {
  const multiplier = toDecimal(value);
  return multiplier.isNaN() ? '-x' : `${multiplier.toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed()}x`;
}

/** Converts milestones to the format that entry requests use. */
export const formatThresholds = (thresholds: readonly SquadThreshold[]) =>
  thresholds.map(({tier, multiplier, start, end}) => ({
    tier,
    multiplier,
    start,
    ...(isDefined(end) && {end}),
  }));

/** Returns the teams in display order: home team first in soccer, away team first in other sports. */
export const sortGameTeams = <T>({
  league,
  homeTeam,
  awayTeam,
}: {
  league: string;
  homeTeam: T;
  awayTeam: T;
}): [T, T] => (SoccerLeagues.includes(league) ? [homeTeam, awayTeam] : [awayTeam, homeTeam]);

/** The game and the athlete that a question or a choice refers to. */
type PickSubject = {game?: Pick<Game, '_id'>; player?: Pick<Player, '_id' | 'team'>};

/**
 * Returns the game, athlete, and team of a pick. In a matchup, each choice has its own athlete. An over/under question
 * has one athlete for all choices. Other questions have none.
 */
export function getGameIdAndPlayerInfo({
  question,
  choiceId,
}: {
  question: PickSubject & {__typename?: string; choices?: readonly (PickSubject & {_id: string})[]};
  choiceId: string;
}): {gameId?: string; playerId?: string; teamId?: string} {
  const isMatchup = question.__typename === 'MatchupQuestionType';
  if (!isMatchup && question.__typename !== 'OverUnderQuestionType') return {};

  const subject = isMatchup ? question.choices?.find(({_id}) => _id === choiceId) : question;
  return {
    gameId: subject?.game?._id,
    playerId: subject?.player?._id,
    teamId: subject?.player?.team?._id,
  };
}
