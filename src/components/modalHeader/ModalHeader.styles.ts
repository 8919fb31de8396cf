/*
 * Styles a header bar with two side slots of equal width and a flexible middle, plus the drag
 * handle and the titles. The edition's overrides change colors only, so the layout is the same in
 * each edition.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

/**
 * Shared by the buttons and the placeholder, because the title is centered only while both sides
 * are equally wide. Each side takes 42 + 2 × 12 = 66 scaled units. The button's radius of 21 is
 * half this size, which makes it a circle.
 */
const buttonSize = {
  width: scaledWidth(42),
  height: scaledWidth(42),
  marginHorizontal: scaledWidth(12),
} as const;

export const themedStyles = createThemedStyles({
  base: {
    container: {width: '100%'},
    bar: {flexDirection: 'row', alignItems: 'center'},
    withoutHandle: {marginTop: scaledWidth(12)},
    bareBar: {paddingVertical: scaledWidth(12)},
    middle: {flex: 1, alignItems: 'center'},
    button: {
      ...buttonSize,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaledWidth(21),
      backgroundColor: convertHexToRGBA(COLORS.PRIMARY_TEXT, 0.1),
    },
    buttonPlaceholder: {...buttonSize},
    handle: {
      alignSelf: 'center',
      width: scaledWidth(80),
      height: scaledWidth(6),
      borderRadius: 3,
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    handleAbove: {marginVertical: scaledWidth(12)},
    lightHandle: {backgroundColor: COLORS.BASE_BORDER},
    title: {...Typography.TITLE},
    titleBelow: {marginTop: scaledWidth(6)},
    subtitle: {...Typography.LABEL, textAlign: 'center', marginTop: scaledWidth(4)},
  },
  editions: {
    sports_tessel: {
      handle: {backgroundColor: COLORS.SECONDARY_TEXT},
      lightHandle: {backgroundColor: COLORS.TERTIARY_TEXT},
      title: {color: COLORS.SECONDARY_TEXT},
      subtitle: {color: COLORS.PRIMARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;
