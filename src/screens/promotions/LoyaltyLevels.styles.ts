import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, getReadableTextColor, scaledWidth, Typography} from '@/theme';

export const levelColors = {
  global: {
    star: COLORS.GLOBAL_LEVEL,
    text: getReadableTextColor(
      Product.select({default: COLORS.GLOBAL_LEVEL, sports_tessel: COLORS.PRIMARY_CTA}),
    ),
  },
  game: {star: COLORS.GAME_LEVEL, text: getReadableTextColor(COLORS.GAME_LEVEL)},
};

const text = {...Typography.SECONDARY, fontSize: scaledWidth(13), lineHeight: scaledWidth(16)};

export const themedStyles = createThemedStyles({
  base: {
    panel: {
      alignSelf: 'center',
      width: scaledWidth(351),
      borderBottomLeftRadius: scaledWidth(8),
      borderBottomRightRadius: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(6),
      height: scaledWidth(40),
      paddingHorizontal: scaledWidth(12),
    },
    title: {...text, flex: 1, color: COLORS.PRIMARY_TEXT, textAlign: 'left'},
    progress: text,
    games: {overflow: 'hidden'},
    game: {borderTopWidth: scaledWidth(1), borderTopColor: COLORS.BASE_BORDER, height: scaledWidth(40)},
  },
});
export const {styles} = themedStyles;
