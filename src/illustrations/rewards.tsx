/*
 * Draws the reward icons and picks one for a reward's type. Most icons are a single path passed to
 * `glyph` with shared options, while the wheel wraps the `Wheel` component. `RewardIcon` first
 * drops hidden types, then matches the type against `RewardTypes`, and hands its width and color
 * to the chosen icon. A new reward type needs its own case there, or it shows the gift.
 */
import {RewardTypes} from '@/constants/schema';
import type {GlyphProps} from '@/icons/drawing/frame';
import {evenOdd, glyph} from '@/icons/drawing/glyph';
import {Wheel} from '@/icons/drawing/Wheel';
import {COLORS} from '@/theme';
import {ShieldIcon} from './interface';

const REWARD = {fallback: COLORS.REWARD_PRIMARY};
/**
 * `as const` keeps 'none' a literal type; without it, TypeScript would widen it to string.
 */
const BOXED_REWARD = {...REWARD, box: 'none'} as const;

export const BoostIcon = glyph(
  24,
  24,
  'M3.77 12.75l9.64-11.46c.45-.54 1.33-.12 1.22.56l-1.23 8.25h6.3c.59 0 .91.7.53 1.15l-9.64 11.46c-.45.54-1.33.12-1.22-.56l1.23-8.25h-6.3c-.59 0-.91-.7-.53-1.15z',
  BOXED_REWARD,
);
/**
 * With the even-odd rule, the ellipse that starts at M12 3.2 becomes a hole in the larger one
 * around it, whichever direction the two are drawn in.
 */
export const RiskFreeIcon = glyph(
  24,
  24,
  'M6.4 3.59c.28-.48.78-.83 1.27-1.09 2.24-1.17 5.97-1.18 8.28-.18.62.27 1.27.65 1.63 1.24.28.46.29.97.02 1.45-.33.57-.95.95-1.54 1.22-2.33 1.06-6.24 1.06-8.5-.19-.45-.25-.9-.58-1.16-1.03-.26-.46-.27-.96 0-1.42zM12 3.2c-.9 0-1.81.07-2.69.28-.35.09-1.15.32-1.29.71-.06.18.04.34.17.45.77.65 2.97.77 3.94.76.81-.01 1.62-.07 2.41-.25.41-.09.91-.22 1.25-.5.29-.23.27-.5-.02-.72-.8-.61-2.8-.73-3.77-.73zM11.2 21.8c-.72 0-1.44-.07-2.13-.27-1.64-.45-2.9-1.57-3.07-3.33-1.78-.52-2.68-2.1-2.3-3.9-2.11-1.05-2.78-3.29-2.7-5.5 7.18 1.29 10.64 5.76 10.2 13zM23 8.8c.08 2.21-.59 4.45-2.7 5.5.38 1.8-.52 3.38-2.3 3.9-.17 1.76-1.43 2.88-3.07 3.33-.69.2-1.41.27-2.13.27-.44-7.24 3.02-11.71 10.2-13z',
  {...BOXED_REWARD, rule: evenOdd},
);
/**
 * No rule is set here, so the holes depend on direction under SVG's default nonzero rule: the
 * outline runs clockwise, and inner rectangles such as M4 9v2h7v-2z run counterclockwise.
 * Reversing one of them would fill it.
 */
export const GenericRewardIcon = glyph(
  24,
  24,
  'M17.36 7h3.64c.54 0 1 .46 1 1v4c0 .54-.46 1-1 1h-.5v7c0 1.1-.9 2-2 2h-13c-1.1 0-2-.9-2-2v-7h-.5c-.54 0-1-.46-1-1v-4c0-.54.46-1 1-1h3.64c-.52-.54-.86-1.24-.93-1.99-.06-.71.11-1.41.51-2 .95-1.4 2.88-1.7 4.29-.83.64.4 1.13.99 1.49 1.65.36-.66.85-1.25 1.49-1.65 1.41-.87 3.34-.57 4.29.83.4.59.57 1.29.51 2-.07.75-.41 1.45-.93 1.99zM11.05 6.86c-.12-1.07-.57-2.76-1.66-3.24-.19-.08-.38-.11-.59-.12-.34-.02-.68.09-.93.33-.28.27-.4.65-.36 1.03.15 1.48 2.35 1.91 3.54 2zM12.95 6.86c1.19-.09 3.39-.52 3.54-2 .04-.38-.08-.76-.36-1.03-.25-.24-.59-.35-.93-.33-.21.01-.4.04-.59.12-1.09.48-1.54 2.17-1.66 3.24zM4 9v2h7v-2zM13 9v2h7v-2zM5.5 13v7h5.5v-7zM13 13v7h5.5v-7z',
  BOXED_REWARD,
);
/**
 * The outline at M14.2 3.2 runs against the outer one and cuts a hole. The shape at M14.95 7.15
 * lies inside that hole and runs clockwise again, so it is filled.
 */
export const ZarnTokenIcon = glyph(
  24,
  24,
  'M7.65 4.05h-3.27c1.39-1.52 3.33-2.55 5.42-2.55h1.16c-1.28.58-2.41 1.47-3.31 2.55zM9.55 3.3c1.29-1.1 2.94-1.81 4.65-1.8 1.55.01 3.04.56 4.27 1.49.93.71 1.71 1.62 2.31 2.62 1.78 2.93 2.16 6.65 1.23 9.93-.55 1.98-1.62 3.85-3.2 5.19-1.31 1.11-2.98 1.8-4.71 1.77-2.89-.05-5.28-1.96-6.65-4.4-.65-1.13-1.08-2.38-1.32-3.67-.37-1.94-.29-3.98.23-5.89.55-1.99 1.61-3.88 3.19-5.24zM14.2 3.2c-1.37 0-2.66.58-3.67 1.48-3.9 3.48-3.9 11.16 0 14.64 1.02.9 2.3 1.47 3.67 1.48 1.33.01 2.6-.56 3.59-1.42 4.02-3.48 4.01-11.37-.06-14.81-.98-.84-2.23-1.37-3.53-1.37zM6.97 4.95c-.44.66-.81 1.37-1.11 2.1h-3.38c.31-.74.7-1.45 1.17-2.1zM14.95 7.15c.16-.2.5-.06.45.2l-.7 3.65h2.7c.2 0 .32.24.19.4l-4.12 5.42c-.16.21-.5.06-.44-.2l.77-3.72h-2.7c-.2 0-.32-.24-.2-.4zM5.53 7.95c-.22.68-.38 1.39-.49 2.1h-3.4c.11-.71.28-1.42.5-2.1zM4.94 10.95c-.05.7-.05 1.4 0 2.1h-3.4c-.05-.7-.05-1.4 0-2.1zM5.04 13.95c.11.71.27 1.42.49 2.1h-3.39c-.22-.68-.39-1.39-.5-2.1zM5.86 16.95c.3.73.67 1.44 1.11 2.1h-3.32c-.47-.65-.86-1.36-1.17-2.1zM7.65 19.95c.9 1.08 2.03 1.97 3.31 2.55h-1.16c-2.09 0-4.03-1.03-5.42-2.55z',
  REWARD,
);
export const SafetyNetIcon = glyph(
  24,
  24,
  'M4.79 4.79c2.91-2.91 7.3-3.79 11.11-2.21 3.42 1.41 5.83 4.62 6.24 8.3.33 2.96-.69 5.99-2.75 8.15-1.53 1.61-3.58 2.69-5.77 3.04-1.66.27-3.39.12-4.98-.44-5.52-1.92-8.3-8.13-6.06-13.53.51-1.24 1.26-2.37 2.21-3.31zM17.12 9.99c.5 1.28.5 2.74 0 4.02l2.17 2.17c1.47-2.58 1.47-5.78 0-8.36zM16.18 4.71c-2.58-1.47-5.78-1.47-8.36 0l2.17 2.17c1.28-.5 2.74-.5 4.02 0zM4.71 7.82c-1.47 2.58-1.47 5.78 0 8.36l2.17-2.17c-.5-1.28-.5-2.74 0-4.02zM9.99 17.12l-2.17 2.17c2.58 1.47 5.78 1.47 8.36 0l-2.17-2.17c-1.28.5-2.74.5-4.02 0zM12 8.3c-2.71 0-4.5 2.83-3.34 5.28.25.55.65 1.03 1.14 1.39.63.47 1.41.73 2.2.73.79 0 1.57-.26 2.2-.73.49-.36.89-.84 1.14-1.39 1.16-2.45-.63-5.28-3.34-5.28z',
  REWARD,
);

/**
 * This icon doesn't go through `glyph`, so it applies the fallback color itself. The hub stays
 * black whatever color is passed.
 */
export const WheelRewardIcon = ({width, color}: GlyphProps) => (
  <Wheel width={width} color={color ?? COLORS.REWARD_PRIMARY} hub="#000" />
);

interface RewardIconProps extends GlyphProps {
  /** A reward's kind; the servers may send kinds that this client doesn't know, which show a gift. */
  type?: string | null;
  /**
   * Types that render nothing. If the list is omitted, no type is hidden.
   */
  hiddenTypes?: string[];
}

/**
 * For example, 'freeCoverage' gives the shield, but gives null if `hiddenTypes` contains
 * 'freeCoverage'. The color is always passed on, because `ShieldIcon` is shared with prizes, which
 * show it in another color.
 */
export function RewardIcon({width, color = COLORS.REWARD_PRIMARY, type, hiddenTypes}: RewardIconProps) {
  // A missing type skips the list and goes on to the gift icon. The check also narrows `type` to a
  // string for `includes`.
  if (type && hiddenTypes?.includes(type)) return null;
  switch (type) {
    case RewardTypes.payoutBoost:
      return <BoostIcon width={width} color={color} />;
    case RewardTypes.riskFree:
      return <RiskFreeIcon width={width} color={color} />;
    case RewardTypes.genericToken:
      return <ZarnTokenIcon width={width} color={color} />;
    case RewardTypes.freeCoverage:
      return <ShieldIcon width={width} color={color} />;
    case RewardTypes.wheelModifier:
      return <WheelRewardIcon width={width} color={color} />;
    case RewardTypes.safetyNet:
      return <SafetyNetIcon width={width} color={color} />;
    // Null, undefined and unknown types end up here, as do known types in a different case,
    // because `switch` compares strictly.
    default:
      return <GenericRewardIcon width={width} color={color} />;
  }
}
