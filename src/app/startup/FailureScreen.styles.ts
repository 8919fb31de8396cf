/*
 * Lays out the failure screen as a column that spreads header, picture and button evenly over the
 * height.
 */
import {COLORS} from '@/theme/colors';
import {createThemedStyles} from '@/theme/mediaQueries';
import {Typography} from '@/theme/typography';
import {scaledWidth} from '@/utils/scaling';

/**
 * Shared by header and button so that their edges line up at any scale.
 */
export const contentWidth = scaledWidth(311);

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    column: {flex: 1, alignItems: 'center', justifyContent: 'space-evenly'},
    header: {width: contentWidth, gap: scaledWidth(16)},
    title: {...Typography.LARGE_TITLE},
    body: {...Typography.BODY, textAlign: 'center'},
    button: {width: contentWidth},
  },
});
