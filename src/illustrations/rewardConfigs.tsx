import type {FunctionComponent} from 'react';

import {RewardTypes} from '@/constants/schema';
import type {SvgIconProps} from '@/icons/svg/getSvgDimensions';
import {COLORS} from '@/theme';

import {ShieldIcon} from './interface';
import {
  BoostIcon,
  GenericRewardIcon,
  RiskFreeIcon,
  SafetyNetIcon,
  WheelRewardIcon,
  ZarnTokenIcon,
} from './rewards';

type RewardKind = {
  Icon: FunctionComponent<SvgIconProps>;
  /** The top bar tells how many of them the player holds. */
  isCounted?: true;
  /** What pays more with it. */
  boostedPayout?: 'picks' | 'wheel';
  /** It pays although a pick was wrong, as flex entries do. */
  isCoverage?: true;
};

/**
 * All that differs from one kind of reward to the next, but for its texts in `promotions.explainerOverlay` and what a
 * spin says of its boost (`payoutBoostOf` in `utils/contests.ts`).
 */
const rewardKinds: Record<RewardTypes, RewardKind> = {
  payoutBoost: {Icon: BoostIcon, isCounted: true, boostedPayout: 'picks'},
  riskFree: {Icon: RiskFreeIcon, isCounted: true},
  freeCoverage: {Icon: ShieldIcon, isCoverage: true},
  safetyNet: {Icon: SafetyNetIcon},
  genericToken: {Icon: ZarnTokenIcon},
  prizeOverride: {Icon: GenericRewardIcon},
  wheelModifier: {Icon: WheelRewardIcon, boostedPayout: 'wheel'},
};

const isKnown = (type: unknown): type is RewardTypes => Object.values<unknown>(RewardTypes).includes(type);

/** The servers may send kinds that this client doesn't know: they show a gift. */
export const getRewardConfig = (type?: string | null): RewardKind =>
  isKnown(type) ? rewardKinds[type] : {Icon: GenericRewardIcon};

export const headerRewardTypes = Object.values(RewardTypes).filter(type => rewardKinds[type].isCounted);

interface RewardIconProps extends SvgIconProps {
  type?: string | null;
  hiddenTypes?: string[];
}

export function RewardIcon({width, color = COLORS.REWARD_PRIMARY, type, hiddenTypes}: RewardIconProps) {
  if (type && hiddenTypes?.includes(type)) return null;
  const {Icon} = getRewardConfig(type);
  return <Icon width={width} color={color} />;
}
