/*
 * Builds the shared style objects for icons, inputs, selected choices and entries from palette
 * colors and scaled sizes. Two small helpers produce the repeated shapes, a glow in one color and
 * a fill with a matching border. Everything is computed while the module loads, so `DROP_SHADOW`
 * and the helpers must stand above the groups that use them.
 */
import type {TextStyle, ViewStyle} from 'react-native';
import {scaledWidth} from '@/utils/scaling';
import {COLORS} from './colors';
import {createSharedStyles} from './resizing';

export const Icons = createSharedStyles({
  PRIMARY: {width: scaledWidth(24), color: COLORS.PRIMARY_TEXT},
  SECONDARY: {width: scaledWidth(24), color: COLORS.SECONDARY_TEXT},
});

export const Inputs = createSharedStyles({
  BASE: {
    paddingVertical: scaledWidth(10),
    paddingHorizontal: scaledWidth(12),
    borderRadius: 3,
    backgroundColor: COLORS.BASE_SURFACE,
  },
  ERROR: {borderColor: COLORS.ERROR, borderWidth: scaledWidth(2)},
} satisfies Record<string, TextStyle>);

/** Glow around an element. Also set a `shadowColor`. */
export const DROP_SHADOW = createSharedStyles({
  shadowOffset: {width: 0, height: 0},
  shadowRadius: scaledWidth(5),
  shadowOpacity: 1,
} satisfies ViewStyle);

/**
 * Takes offset, radius and opacity from `DROP_SHADOW`, so a change there reaches each glow that
 * doesn't override it.
 */
const createGlowStyle = (shadowColor: string) => ({...DROP_SHADOW, shadowColor});
/**
 * The border repeats the fill color, so a bordered button shows no outline in its former color
 * once selected.
 */
const createFillStyle = (color: string) => ({backgroundColor: color, borderColor: color});

/**
 * `shadowRadius` must follow the spread: 8 then replaces the 5 that comes from `DROP_SHADOW`.
 */
export const PICK_SELECTION = createSharedStyles({
  DROP_SHADOW: {...createGlowStyle(COLORS.DROP_SHADOW), shadowRadius: scaledWidth(8)},
  SELECTED_CHOICE: {
    FLEX_BUTTON: createFillStyle(COLORS.COVERAGE),
    BUTTON: createFillStyle(COLORS.PRIMARY_DOWN),
    TEXT: {color: COLORS.SECONDARY_TEXT},
  },
});

export const ENTRIES = createSharedStyles({
  DROP_SHADOW: {
    WIN: createGlowStyle(COLORS.SUCCESS),
    REDEMPTION_WIN: createGlowStyle(COLORS.REDEMPTION_WIN),
    RESCUE_WIN: createGlowStyle(COLORS.RESCUE),
    USER_HIGHLIGHT: createGlowStyle(COLORS.DROP_SHADOW),
    LOSS: createGlowStyle(COLORS.ERROR),
    SELECTED: createGlowStyle(COLORS.PRIMARY_CTA),
  },
  SELECTED_CHOICE: {
    BUTTON: createFillStyle(COLORS.BRAND_TERTIARY),
    TEXT: {color: COLORS.SECONDARY_TEXT},
  },
});

export const FLEX_SPACER = {flexGrow: 1} satisfies ViewStyle;

export const BASE_CONTAINER = {
  flex: 1,
  justifyContent: 'flex-start',
  backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
} satisfies ViewStyle;
