import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

const horizontalPadding = scaledWidth(16);
const amount = {...Typography.BODY, textAlign: 'center'} as const;

export const themedStyles = createThemedStyles({
  base: {
    header: {gap: scaledWidth(10), paddingTop: scaledWidth(4), paddingBottom: scaledWidth(12)},
    titleRow: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(6),
      paddingHorizontal: horizontalPadding,
    },
    title: {...Typography.BLOCK_TITLE, flexShrink: 1, textAlign: 'center', color: COLORS.PRIMARY_TEXT},
    columns: {flexDirection: 'row', gap: scaledWidth(8), paddingHorizontal: horizontalPadding},
    column: {flex: 1, alignItems: 'center'},
    label: {...Typography.LABEL, textAlign: 'center', color: COLORS.SECONDARY_TEXT},
    amount,
    rewardAmount: {...amount, color: COLORS.REWARD_PRIMARY},
    rewardText: {color: COLORS.REWARD_PRIMARY},
    secondaryText: {color: COLORS.SECONDARY_TEXT},
    box: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-evenly',
      columnGap: scaledWidth(8),
      alignSelf: 'center',
      width: wp(100) - scaledWidth(32),
      padding: scaledWidth(8),
      borderRadius: 5,
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    explainer: {...amount, color: COLORS.SECONDARY_TEXT},

    score: {
      alignItems: 'center',
      alignSelf: 'center',
      minWidth: scaledWidth(220),
      maxWidth: wp(100) - scaledWidth(32),
      paddingVertical: scaledWidth(8),
      paddingHorizontal: horizontalPadding,
      borderRadius: 4,
      backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND,
    },
    scoreText: {...Typography.BODY, textAlign: 'center', color: COLORS.TERTIARY_TEXT},
    highlighted: {color: COLORS.BRAND_PRIMARY},
    winnings: {color: COLORS.SUCCESS},
    points: {alignItems: 'center'},
    scoreNote: {...Typography.SMALL_HELP, textAlign: 'center', color: COLORS.TERTIARY_TEXT},

    owner: {width: '100%'},
    ownerDivider: {
      height: 1,
      marginTop: scaledWidth(16),
      marginBottom: scaledWidth(8),
      backgroundColor: COLORS.BASE_BORDER,
    },
    ownerRow: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: horizontalPadding,
    },
    ownerImage: {borderWidth: 1, borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(16)},
    ownerName: {...Typography.BODY, flexShrink: 1, marginLeft: scaledWidth(12)},
  },
  editions: {
    sports_tessel: {
      title: {color: COLORS.SECONDARY_TEXT},
      box: {backgroundColor: COLORS.BASE_SURFACE},
    },
  },
});
export const {styles} = themedStyles;
