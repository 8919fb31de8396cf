import type {TextStyle, ViewStyle} from 'react-native';
import type {EntryIndicator, ScoringResult} from '@/constants/schema';
import type {OpenEnum} from '@/services/records';
import {COLORS, getReadableTextColor} from './colors';
import {ENTRIES} from './styles';

type ColorStyle = Pick<TextStyle, 'color'>;

/** Styles that show the result of an entry. */
export type IndicatorColors = {
  /** Background color of the pill with the result. */
  backgroundColor?: string;
  /** Shadow of the entry's card. */
  shadowStyle?: ViewStyle;
  /** Color of highlighted amounts. */
  alternateTextStyle?: ColorStyle;
  /** Color of the payout on the entry's tile. Falls back to `alternateTextStyle`. */
  tileTextStyle?: ColorStyle;
};

const {WIN, REDEMPTION_WIN, RESCUE_WIN} = ENTRIES.DROP_SHADOW;

const neutralColors: IndicatorColors = {backgroundColor: COLORS.SECONDARY_TEXT};
const rewardWinColors: IndicatorColors = {
  backgroundColor: COLORS.SUCCESS,
  shadowStyle: WIN,
  alternateTextStyle: {color: COLORS.REWARD_PRIMARY},
  tileTextStyle: {color: getReadableTextColor(COLORS.SUCCESS)},
};
const createWinColors = (color: string, shadowStyle: ViewStyle): IndicatorColors => ({
  backgroundColor: color,
  shadowStyle,
  alternateTextStyle: {color: getReadableTextColor(color)},
});

const colorsByIndicator: {[indicator in EntryIndicator]: IndicatorColors} = {
  live: {backgroundColor: COLORS.ERROR_ON_DARK},
  win: createWinColors(COLORS.SUCCESS, WIN),
  freeCoverageWin: rewardWinColors,
  safetyNetWin: rewardWinColors,
  redemptionWin: createWinColors(COLORS.REDEMPTION_WIN, REDEMPTION_WIN),
  rescueWin: createWinColors(COLORS.RESCUE, RESCUE_WIN),
  lose: neutralColors,
  tied: neutralColors,
  canceled: neutralColors,
  none: {},
};

const isKnownIndicator = (indicator: OpenEnum<EntryIndicator>): indicator is EntryIndicator =>
  Object.hasOwn(colorsByIndicator, indicator);

/** Returns a copy that callers can modify. */
export const getColorsForIndicator = (indicator: OpenEnum<EntryIndicator>): IndicatorColors =>
  isKnownIndicator(indicator) ? {...colorsByIndicator[indicator]} : {};

export function getColorForScoringResult(
  result: OpenEnum<ScoringResult> | undefined,
  indicator: OpenEnum<EntryIndicator>,
) {
  if (result === 'correct') return getReadableTextColor(COLORS.SUCCESS);
  if (result === 'incorrect' && indicator === 'live') return COLORS.WARNING_TEXT;
  return COLORS.SECONDARY_TEXT;
}
