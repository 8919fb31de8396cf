import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, width: '100%', backgroundColor: COLORS.BASE_BACKGROUND},
    leagueBar: {width: '100%', overflow: 'hidden'},
    games: {height: scaledWidth(36), marginTop: scaledWidth(12)},
    cell: {width: '100%', alignItems: 'center'},
    end: {height: scaledWidth(16)},
    roomForBar: {height: scaledWidth(80)},
  },
});
