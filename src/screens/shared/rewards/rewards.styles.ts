import {COLORS, createThemedStyles, FONTS, scaledWidth, Typography} from '@/theme';

const badgeSize = scaledWidth(18);

export const themedStyles = createThemedStyles({
  base: {
    placeholder: {minHeight: scaledWidth(63)},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'stretch',
      minHeight: scaledWidth(63),
      paddingVertical: scaledWidth(6),
      paddingHorizontal: scaledWidth(12),
      borderWidth: 2,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    appliedRow: {borderColor: COLORS.REWARD_PRIMARY},
    reward: {flex: 1, flexDirection: 'row', alignItems: 'center', columnGap: scaledWidth(12)},
    texts: {flex: 1, rowGap: scaledWidth(2)},
    title: {...Typography.BODY_MEDIUM, textAlign: 'left', color: COLORS.PRIMARY_TEXT},
    subTitle: {...Typography.SMALL_HELP, color: COLORS.SECONDARY_TEXT},
    appliedText: {color: COLORS.REWARD_PRIMARY},
    switch: {
      width: scaledWidth(62),
      height: scaledWidth(32),
      alignItems: 'flex-end',
      justifyContent: 'center',
    },

    count: {columnGap: scaledWidth(16)},
    badge: {
      position: 'absolute',
      top: -badgeSize / 2,
      right: -badgeSize / 2,
      minWidth: badgeSize,
      height: badgeSize,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: badgeSize / 2,
      backgroundColor: COLORS.REWARD_PRIMARY,
    },
    badgeText: {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD, fontSize: scaledWidth(12), color: COLORS.BLACK},
    apply: {...Typography.BODY, flex: 1, textAlign: 'left'},

    expiration: {flexDirection: 'row', alignItems: 'center', columnGap: scaledWidth(6)},
    tag: {
      ...Typography.LABEL,
      overflow: 'hidden',
      paddingVertical: scaledWidth(2),
      paddingHorizontal: scaledWidth(6),
      borderRadius: scaledWidth(4),
      color: COLORS.WHITE,
      backgroundColor: COLORS.LIMITED_TIME_BACKGROUND,
    },
    expires: {...Typography.SMALL_HELP, flexShrink: 1, color: COLORS.PRIMARY_TEXT},
    countdown: Typography.MONO_BOLD,
  },
  editions: {
    sports_tessel: {badgeText: {color: COLORS.TERTIARY_TEXT}, tag: {color: COLORS.TERTIARY_TEXT}},
  },
});
export const {styles} = themedStyles;
