import type {TextStyle, ViewStyle} from 'react-native';
import type {EntryIndicator, ScoringResult} from '@/constants/schema';
import type {OpenEnum} from '@/services/records';
import {COLORS, getReadableTextColor} from './colors';
import {ENTRIES} from './styles';

type ColorStyle = Pick<TextStyle, 'color'>;

/** How an entry is drawn for what has become of it. */
export type IndicatorColors = {
  /** Of the pill that names the result. */
  backgroundColor?: string;
  /** Of the whole card. */
  shadowStyle?: ViewStyle;
  /** Of amounts that stand out. */
  alternateTextStyle?: ColorStyle;
  /** Of the payout on an entry's tile, where it differs from other amounts. */
  tileTextStyle?: ColorStyle;
};

const {WIN, REDEMPTION_WIN, RESCUE_WIN} = ENTRIES.DROP_SHADOW;

const neutral: IndicatorColors = {backgroundColor: COLORS.SECONDARY_TEXT};
const savedByReward: IndicatorColors = {
  backgroundColor: COLORS.SUCCESS,
  shadowStyle: WIN,
  alternateTextStyle: {color: COLORS.REWARD_PRIMARY},
  tileTextStyle: {color: getReadableTextColor(COLORS.SUCCESS)},
};
const won = (color: string, shadowStyle: ViewStyle): IndicatorColors => ({
  backgroundColor: color,
  shadowStyle,
  alternateTextStyle: {color: getReadableTextColor(color)},
});

const looks: {[indicator in EntryIndicator]: IndicatorColors} = {
  live: {backgroundColor: COLORS.ERROR_ON_DARK},
  win: won(COLORS.SUCCESS, WIN),
  freeCoverageWin: savedByReward,
  safetyNetWin: savedByReward,
  redemptionWin: won(COLORS.REDEMPTION_WIN, REDEMPTION_WIN),
  rescueWin: won(COLORS.RESCUE, RESCUE_WIN),
  lose: neutral,
  tied: neutral,
  canceled: neutral,
  none: {},
};

const isKnown = (indicator: OpenEnum<EntryIndicator>): indicator is EntryIndicator =>
  Object.hasOwn(looks, indicator);

/** A record of the caller's own, to change as it likes. */
export const getColorsForIndicator = (indicator: OpenEnum<EntryIndicator>): IndicatorColors =>
  isKnown(indicator) ? {...looks[indicator]} : {};

/** A miss is a warning for as long as the entry may still win. */
export function getColorForScoringResult(
  result: OpenEnum<ScoringResult> | undefined,
  indicator: OpenEnum<EntryIndicator>,
) {
  if (result === 'correct') return getReadableTextColor(COLORS.SUCCESS);
  return result === 'incorrect' && indicator === 'live' ? COLORS.WARNING_TEXT : COLORS.SECONDARY_TEXT;
}
