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

/** Picks are kept under it: the wheel game and the multi-line game share contests, but not picks. */
export type ContestKey = `${string}:${string}`;

export const getContestReduxKey = ({
  contestId,
  contestRenderType,
}: {
  contestId: string;
  contestRenderType: string;
}): ContestKey => `${contestId}:${contestRenderType}`;

/** Games that are newer than this client can't be opened in it. */
export const isUnsupportedGame = (renderType?: string) =>
  Boolean(renderType) && !Object.values<string | undefined>(ContestRenderTypes).includes(renderType);

/** What the wheel's spin is shown with. Both kinds of picks are handed on for another spin. */
export type WheelSpinProps<Selections = unknown, RawSelections = unknown> = {
  entryId: string;
  /** Where the wheel stops. */
  winningSegmentIndex: number;
  contestId: string;
  entryFee: CreatedEntry['entryFee'];
  multiplier: number;
  /** In cents, not rounded. */
  potentialPayout: number;
  wheelSegments: (WheelSegment & {value: number})[];
  entrySelections: Selections;
  rawSelections: RawSelections;
  /** In percent. */
  payoutBoost?: number;
};

type WheelEntry<Selections, RawSelections> = Pick<
  CreatedEntry,
  '_id' | 'entryFee' | 'prizeData' | 'appliedWallets'
> & {contestId: string; selections: Selections; rawSelections: RawSelections};

function highestMultiplier(rows?: MultiplierRows | null) {
  const multipliers = Object.values(rows ?? {}).flatMap(({multiplier}) =>
    isDefined(multiplier) ? [multiplier] : [],
  );
  return multipliers.length ? Math.max(...multipliers) : undefined;
}

function payoutBoostOf({appliedWallets}: Pick<CreatedEntry, 'appliedWallets'>) {
  const reward = appliedWallets?.rewards?.[0];
  const boost = reward?.type === RewardTypes.payoutBoost ? reward.details?.boost : undefined;
  return isDefined(boost)
    ? {payoutBoost: toDecimal(boost).minus(1).times(100).toDecimalPlaces(2).toNumber()}
    : {};
}

/** What the wheel has brought, in whole cents; nothing when the entry doesn't say it. */
export function getSpinResult({entryFee, prizeData}: Pick<CreatedEntry, 'entryFee' | 'prizeData'>) {
  const multiplier = highestMultiplier(Object.values(prizeData ?? {})[0]?.prizes?.wheels?.prizes);
  return isDefined(multiplier)
    ? {multiplier, payout: toDecimal(entryFee).times(multiplier).trunc().toNumber()}
    : undefined;
}

/**
 * The server has drawn the number; this finds a slice of the wheel that shows it. Among several of equal worth
 * each spin picks its own. Null when the entry's data is incomplete or names no slice.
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
  const baseMultiplier = highestMultiplier(prizes?.default);
  const multiplier = highestMultiplier(wheel?.prizes);
  if (!wheelLayout || !wheel || !isDefined(baseMultiplier) || !isDefined(multiplier)) return null;

  // Some servers write numbers as texts.
  const [drawn, boost] = [Number(wheel.rngNumber), Number(wheel.boost)];
  const candidates = wheelLayout.flatMap((segment, index) =>
    segment.start <= drawn && drawn <= segment.end && Number(segment.boost) === boost ? [index] : [],
  );
  const winningSegmentIndex = candidates[Math.floor(Math.random() * candidates.length)];
  if (!isDefined(winningSegmentIndex)) return null;

  return {
    entryId: entry._id,
    winningSegmentIndex,
    contestId: entry.contestId,
    entryFee: entry.entryFee,
    multiplier,
    potentialPayout: toDecimal(entry.entryFee).times(multiplier).toNumber(),
    // The server cuts these in binary arithmetic too: 0.29 is shown as 0.28 on both sides.
    wheelSegments: wheelLayout.map(segment => ({
      ...segment,
      value: Math.floor(segment.boost * baseMultiplier * 100) / 100,
    })),
    entrySelections: entry.selections,
    rawSelections: entry.rawSelections,
    ...payoutBoostOf(entry),
  };
}

/** The label of a slice, such as "2.5x". */
export function formatMultiplierForWheelSegment(value: number | string) {
  const multiplier = toDecimal(value);
  return multiplier.isNaN() ? '-x' : `${multiplier.toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed()}x`;
}

/** The tiers as an entry sends them back, without the client's own marks. */
export const formatThresholds = (thresholds: readonly SquadThreshold[]) =>
  thresholds.map(({tier, multiplier, start, end}) => ({
    tier,
    multiplier,
    start,
    ...(isDefined(end) && {end}),
  }));

/** Soccer names the home team first, every other sport the guests. */
export const sortGameTeams = <T>({
  league,
  homeTeam,
  awayTeam,
}: {
  league: string;
  homeTeam: T;
  awayTeam: T;
}): [T, T] => (SoccerLeagues.includes(league) ? [homeTeam, awayTeam] : [awayTeam, homeTeam]);

/** Whom a pick is about. */
type Subject = {game?: Pick<Game, '_id'>; player?: Pick<Player, '_id' | 'team'>};

/** A matchup's choices are players, an over/under question is about one player, others about none. */
export function getGameIdAndPlayerInfo({
  question,
  choiceId,
}: {
  question: Subject & {__typename?: string; choices?: readonly (Subject & {_id: string})[]};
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
