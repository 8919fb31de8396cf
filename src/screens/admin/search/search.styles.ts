/*
 * Holds the layout of the hero form, the player lookup and the `SearchField` that both contain.
 * Changing `screen`, `form`, `options`, `option` or `label` therefore affects both screens, while
 * `preview` and `submit` belong to the hero form and `action` to the lookup.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    form: {alignItems: 'center', paddingHorizontal: 0},
    options: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      width: wp(95),
      marginBottom: scaledWidth(20),
    },
    option: {width: wp(30)},
    label: {...Typography.FOOTER, marginBottom: scaledWidth(8), textAlign: 'left'},
    action: {width: wp(50), marginTop: scaledWidth(25)},
    preview: {
      overflow: 'hidden',
      marginTop: scaledWidth(20),
      borderRadius: scaledWidth(3),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    submit: {width: wp(50), marginTop: scaledWidth(20)},
  },
});
export const {styles} = themedStyles;
