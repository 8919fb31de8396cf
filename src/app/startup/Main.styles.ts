/*
 * Fills the screen with the base background and centers whatever the container holds.
 */
import {COLORS} from '@/theme/colors';
import {createThemedStyles} from '@/theme/mediaQueries';

export const themedStyles = createThemedStyles({
  base: {
    container: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
  },
});
