/*
 * Holds the measurements and styles for the identity form and its state dropdown. The widths all
 * derive from one content width, so that each row of fields adds up to exactly that width.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography, wp} from '@/theme';

const contentWidth = wp(83);
/** Matches the height of the text fields. */
const fieldHeight = contentWidth / 7.4;
/**
 * Used both as the space between the items of a row and in the width calculations below, so the
 * two can't drift apart.
 */
const gap = scaledWidth(12);
/**
 * Shared by the dropdown button and its list, which keeps their edges aligned.
 */
const stateWidth = scaledWidth(92);
/**
 * A date row has three parts, two slashes and four gaps. With a content width of 304, slashes of 8
 * and gaps of 12, each part is (304 - 16 - 48) / 3 = 80 wide.
 */
const slashWidth = scaledWidth(8);

export const themedStyles = createThemedStyles({
  base: {
    form: {gap: scaledWidth(16)},
    row: {flexDirection: 'row', alignItems: 'center', gap},
    labelRow: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between'},
    hint: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    city: {width: contentWidth - stateWidth - gap},
    datePart: {width: (contentWidth - 2 * slashWidth - 4 * gap) / 3, textAlign: 'center'},
    slash: {...Typography.BODY, width: slashWidth, textAlign: 'center', color: COLORS.SECONDARY_TEXT},

    select: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      width: stateWidth,
      height: fieldHeight,
      paddingHorizontal: gap,
      borderRadius: scaledWidth(5),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    selectText: {...Typography.INPUT, fontWeight: FONT_WEIGHTS.REGULAR},
    list: {
      position: 'absolute',
      bottom: fieldHeight + scaledWidth(4),
      width: stateWidth,
      height: scaledWidth(220),
      borderWidth: 1,
      borderRadius: scaledWidth(5),
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
      overflow: 'hidden',
    },
    option: {height: scaledWidth(44), justifyContent: 'center', paddingHorizontal: gap},
    selectedOption: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
  },
  editions: {
    sports_tessel: {
      form: {backgroundColor: COLORS.BASE_SURFACE},
      selectText: {fontSize: scaledWidth(14)},
      select: {borderWidth: scaledWidth(2), borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)},
      list: {borderWidth: scaledWidth(1.5), borderRadius: scaledWidth(8)},
    },
  },
});
export const {styles} = themedStyles;
