import {
  COLORS,
  createThemedStyles,
  FONT_WEIGHTS,
  getReadableTextColor,
  scaledWidth,
  Typography,
} from '@/theme';

const card = {
  flexDirection: 'row',
  alignItems: 'center',
  marginTop: scaledWidth(8),
  borderWidth: 1,
  borderColor: COLORS.BASE_BORDER,
  borderRadius: 8,
  backgroundColor: COLORS.BASE_SURFACE,
} as const;

export const themedStyles = createThemedStyles({
  base: {
    standings: {minHeight: scaledWidth(60), marginTop: scaledWidth(8), marginBottom: scaledWidth(16)},
    /** Hides the content during a refetch but keeps its size so that the layout doesn't jump. */
    hidden: {opacity: 0},
    titleBlock: {paddingVertical: scaledWidth(10), backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    title: {...Typography.BLOCK_TITLE, textAlign: 'center'},
    group: {...card, marginHorizontal: scaledWidth(16), paddingHorizontal: scaledWidth(12)},
    avatars: {width: scaledWidth(92), height: scaledWidth(88)},
    avatar: {position: 'absolute', borderWidth: 1, borderColor: COLORS.BASE_BORDER, borderRadius: 25},
    groupInfo: {width: scaledWidth(144), marginLeft: scaledWidth(12)},
    groupTitle: {...Typography.BODY},
    winnings: {...Typography.BODY, color: getReadableTextColor(COLORS.SUCCESS)},
    score: {
      ...Typography.TITLE,
      flex: 1,
      alignSelf: 'flex-end',
      marginBottom: scaledWidth(8),
      fontSize: scaledWidth(28),
      lineHeight: scaledWidth(36),
      fontWeight: FONT_WEIGHTS.BOLD,
      textAlign: 'right',
    },
    unit: {...Typography.BODY_MEDIUM},

    screen: {flex: 1, paddingTop: scaledWidth(16), paddingHorizontal: scaledWidth(16)},
    loading: {height: scaledWidth(48)},
    message: {...Typography.BODY, textAlign: 'center'},
    groupContent: {flex: 1},
    groupTitleBlock: {paddingVertical: scaledWidth(10), backgroundColor: COLORS.BASE_CONTAINER_SECONDARY},
    groupContentTitle: {...Typography.BLOCK_TITLE, textAlign: 'center', color: COLORS.TERTIARY_TEXT},
    users: {flex: 1},
    listFooter: {height: scaledWidth(24)},
    user: {...card, padding: scaledWidth(10)},
    userImage: {borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    username: {...Typography.BODY, flex: 1, marginLeft: scaledWidth(12)},
  },
  editions: {sports_tessel: {title: {color: COLORS.BRAND_PRIMARY}}},
});
export const {styles} = themedStyles;
