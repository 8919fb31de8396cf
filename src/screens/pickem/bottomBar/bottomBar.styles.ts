/*
 * Holds the styles that the bottom bar, its message and its payout preview share. The container
 * floats over the screen and lets touches beside its children through to the list. The bar inside
 * has a fixed size, while its border color and the container's offset on wheels are overridden
 * where they are rendered.
 */
import {COLORS, createThemedStyles, FONTS, scaledWidth, Typography} from '@/theme';

/**
 * Spread first into the text styles, so their own keys win. `as const` keeps `textAlign` as the
 * literal `'left'`, because style types don't accept a plain string.
 */
const title = {...Typography.BODY_MEDIUM, color: COLORS.PRIMARY_TEXT, textAlign: 'left'} as const;

export const themedStyles = createThemedStyles({
  base: {
    container: {position: 'absolute', alignSelf: 'center', bottom: scaledWidth(8), pointerEvents: 'box-none'},
    /** Hides the bar without unmounting it, so it keeps fetching prices. */
    hidden: {display: 'none'},
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      width: scaledWidth(361),
      height: scaledWidth(54),
      paddingLeft: scaledWidth(18),
      paddingRight: scaledWidth(8),
      borderWidth: 1,
      borderRadius: scaledWidth(40),
      borderColor: COLORS.BRAND_PRIMARY,
      backgroundColor: 'rgba(0,0,0,0.9)',
    },
    content: {flex: 1, flexDirection: 'row', alignItems: 'center', marginLeft: scaledWidth(12)},
    preview: {flex: 1},
    // White, because the bar is black in every edition.
    title: {...title, color: COLORS.WHITE},
    payout: {
      ...title,
      fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
      fontSize: scaledWidth(13),
      color: COLORS.SUCCESS,
    },
    picks: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      columnGap: scaledWidth(6),
      width: scaledWidth(174),
      height: scaledWidth(38),
      borderRadius: scaledWidth(40),
    },
    picksText: title,
    info: {...title, flex: 1, color: COLORS.WHITE},
  },
});
export const {styles} = themedStyles;
