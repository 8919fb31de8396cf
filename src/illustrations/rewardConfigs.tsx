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

type RewardConfig = {
  Icon: FunctionComponent<SvgIconProps>;
  /** Whether the top bar shows how many of these rewards the player has. */
  isCounted?: true;
  /** Game where this reward increases the payout. */
  boostedPayout?: 'picks' | 'wheel';
  /** Entries with this reward can win even if a pick is wrong. */
  isCoverage?: true;
};

/**
 * Icons and features of each reward type. The descriptions are under `promotions.explainerOverlay` in the translations.
 */
const rewardConfigs: Record<RewardTypes, RewardConfig> = {
  payoutBoost: {Icon: BoostIcon, isCounted: true, boostedPayout: 'picks'},
  riskFree: {Icon: RiskFreeIcon, isCounted: true},
  freeCoverage: {Icon: ShieldIcon, isCoverage: true},
  safetyNet: {Icon: SafetyNetIcon},
  genericToken: {Icon: ZarnTokenIcon},
  prizeOverride: {Icon: GenericRewardIcon},
  wheelModifier: {Icon: WheelRewardIcon, boostedPayout: 'wheel'},
};

const isKnownRewardType = (type: unknown): type is RewardTypes =>
  Object.values<unknown>(RewardTypes).includes(type);

/** Unknown reward types get a gift icon. */
export const getRewardConfig = (type?: string | null): RewardConfig =>
  isKnownRewardType(type) ? rewardConfigs[type] : {Icon: GenericRewardIcon};

export const headerRewardTypes = Object.values(RewardTypes).filter(type => rewardConfigs[type].isCounted);

interface RewardIconProps extends SvgIconProps {
  type?: string | null;
  hiddenTypes?: string[];
}

export function RewardIcon({width, color = COLORS.REWARD_PRIMARY, type, hiddenTypes}: RewardIconProps) {
  if (type && hiddenTypes?.includes(type)) return null;
  const {Icon} = getRewardConfig(type);
  return <Icon width={width} color={color} />;
}
