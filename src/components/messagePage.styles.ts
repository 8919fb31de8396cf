import {COLORS, createThemedStyles, Ratios, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';

const verticalPadding = (size: number) => ({
  paddingTop: scaledWidth(size),
  ...getBottomInsetStyle(scaledWidth(size)),
});
const smallPicture = {width: scaledWidth(225)};
const dense = {
  belowTop: {marginTop: scaledWidth(20)},
  bottomBar: verticalPadding(12),
  button: {marginBottom: scaledWidth(6)},
  title: {marginBottom: scaledWidth(6)},
  notificationPicture: smallPicture,
};

/** One look for all that fills the screen with a message, a picture and what to do about it. */
export const themedStyles = createThemedStyles({
  base: {
    page: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'space-between',
      ...getBottomInsetStyle(),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    content: {width: scaledWidth(311)},
    belowTop: {marginTop: scaledWidth(80)},
    title: {...Typography.TITLE, marginBottom: scaledWidth(24)},
    body: {...Typography.BODY, textAlign: 'center'},
    button: {width: scaledWidth(311), marginBottom: scaledWidth(16)},
    bottomBar: {
      width: '100%',
      alignItems: 'center',
      ...verticalPadding(24),
      borderTopWidth: scaledWidth(1),
      borderColor: COLORS.LIST_BORDER,
    },
    notificationPicture: {width: scaledWidth(311), aspectRatio: 1},
    marketingPicture: {borderRadius: scaledWidth(15), aspectRatio: 0.58139534883},
    callToActionPicture: {width: scaledWidth(313), aspectRatio: 0.813},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE({
      belowTop: {marginTop: scaledWidth(40)},
      bottomBar: verticalPadding(20),
      notificationPicture: smallPicture,
    }),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT(dense),
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW(dense),
  },
  editions: {
    sports_tessel: {
      page: {backgroundColor: COLORS.BASE_BACKGROUND},
      title: {color: COLORS.SECONDARY_TEXT},
      bottomBar: {borderTopWidth: scaledWidth(2), borderColor: COLORS.BASE_BORDER},
    },
  },
});
export const {styles} = themedStyles;
