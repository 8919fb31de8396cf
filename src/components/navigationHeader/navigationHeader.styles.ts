/*
 * Holds the colours and styles shared by the navigation header's components. Values that differ
 * between editions are chosen in two ways: `Product.select` picks single colours that are passed
 * to icons as props, and `createThemedStyles` takes base styles plus overrides for an edition.
 * Sizes go through `scaledWidth`, so related sizes have to be changed together to keep their
 * proportions.
 */
import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, FONT_WEIGHTS, FONTS, scaledWidth, Typography} from '@/theme';
import {isIOS} from '@/utils/platform';

/** Color of the icons in the title bar, which is dark in every edition. */
export const barColor = Product.select({default: COLORS.PRIMARY_TEXT, sports_tessel: COLORS.TERTIARY_TEXT});

/** In `sports_tessel`, `REWARD_PRIMARY` is hard to see on the dark header. */
export const rewardColor = Product.select({
  default: COLORS.REWARD_PRIMARY,
  sports_tessel: COLORS.GLOBAL_LEVEL,
});

/**
 * Gradient of the frame around a reward counter. The counter covers the middle with its own
 * background, so just the 2 units of padding show as a border.
 */
export const counterFrameColors = ['#FCFF40', '#D27208'];

/**
 * Several sizes depend on each other. A counter is 20 units high plus 2 units of frame on both
 * sides, which gives the 24 units of `levelRow`, so the empty loading row is as high as one with
 * counters. The frame's radius of 4 is the inner radius of 2 plus the padding of 2, which keeps
 * the corners parallel. `profilePlaceholder` matches the photo's height of 32, so the row keeps
 * its height when the photo replaces the spinner.
 */
export const themedStyles = createThemedStyles({
  base: {
    header: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    statusBar: {},
    titleBar: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: scaledWidth(48),
      paddingTop: isIOS() ? 0 : scaledWidth(4),
      paddingHorizontal: scaledWidth(16),
      // Keeps the buttons on top, because their touch areas extend into the next view.
      zIndex: 1,
    },
    leftCell: {flex: 1, alignItems: 'flex-start'},
    rightCell: {flex: 1, alignItems: 'flex-end'},
    profile: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(6)},
    profilePlaceholder: {width: scaledWidth(32), height: scaledWidth(32)},
    balance: {alignItems: 'flex-end'},
    balanceLabel: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    amountRow: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(4)},
    amount: {
      fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
      fontSize: scaledWidth(16),
      lineHeight: scaledWidth(20),
      color: COLORS.SUCCESS,
    },
    deposit: {...Typography.LABEL, color: COLORS.SUCCESS},
    levelBlock: {
      gap: scaledWidth(6),
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(6),
      borderBottomWidth: scaledWidth(1),
      borderBottomColor: COLORS.BASE_BORDER,
    },
    levelRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(8),
      minHeight: scaledWidth(24),
    },
    counterFrame: {padding: scaledWidth(2), borderRadius: scaledWidth(4)},
    counter: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(2),
      minWidth: scaledWidth(20),
      height: scaledWidth(20),
      paddingHorizontal: scaledWidth(2),
      borderRadius: scaledWidth(2),
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    counterText: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT},
    boostStrip: {
      alignItems: 'center',
      paddingVertical: scaledWidth(3),
      borderRadius: scaledWidth(10),
      backgroundColor: '#E700B4',
    },
    boostText: {...Typography.LABEL, fontWeight: FONT_WEIGHTS.BOLD, color: COLORS.WHITE},
    wheelsLogo: {width: scaledWidth(113), height: scaledWidth(35.59)},
  },
  editions: {
    sports_tessel: {
      // Keeps the header dark, because its text is light in every edition.
      statusBar: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
      titleBar: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
      levelBlock: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
      counterText: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
/**
 * Lets components import `styles` directly, without going through `themedStyles`.
 */
export const {styles} = themedStyles;
