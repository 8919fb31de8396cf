/*
 * Styles for the contest screen and its question lists. The league bar lies over the pages instead
 * of above them, so their content needs a top inset of the same height.
 */
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

/**
 * `leagueBar.height` is also read as the header height and the top inset, so it must stay a
 * number.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, width: '100%', backgroundColor: COLORS.BASE_BACKGROUND},
    leagues: {flex: 1, overflow: 'hidden'},
    leagueBar: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      zIndex: 1,
      height: scaledWidth(80),
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    emptyPage: {flex: 1},
    games: {height: scaledWidth(36), marginTop: scaledWidth(12)},
    cell: {width: '100%', alignItems: 'center'},
    listEnd: {height: scaledWidth(16)},
    bottomBarSpace: {height: scaledWidth(80)},
  },
});
export const {styles} = themedStyles;
