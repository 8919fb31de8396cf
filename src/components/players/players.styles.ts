/*
 * Holds the styles and the floor image that the player tile and the player bar share. Both
 * containers clip their content. The backdrop, background, labels and bar content are positioned
 * absolutely in them, so these layers don't push the player image around. `sports_tessel` changes
 * some keys of the `base` styles and keeps the rest.
 */
import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA, layoutBoundary} from '@/utils/styles';

/**
 * Makes only the background translucent; an `opacity` style would also fade the label's text.
 */
const getTransparentBlack = (opacity: number) => convertHexToRGBA(COLORS.BLACK, opacity);

const cornerRadius = scaledWidth(3);
const tesselCornerRadius = scaledWidth(8);
/**
 * Names each corner instead of using `borderRadius`, because in React Native a specific corner
 * wins over the shorthand. With the shorthand, the top corners from `base` would keep their
 * smaller radius.
 */
const createCornerStyle = (radius: number) => ({
  borderTopLeftRadius: radius,
  borderTopRightRadius: radius,
  borderBottomLeftRadius: radius,
  borderBottomRightRadius: radius,
});

export const themedStyles = createThemedStyles({
  base: {
    tile: {overflow: 'hidden', borderTopLeftRadius: cornerRadius, borderTopRightRadius: cornerRadius},
    bar: {
      flexDirection: 'row',
      overflow: 'hidden',
      borderTopLeftRadius: cornerRadius,
      borderTopRightRadius: cornerRadius,
    },
    backdrop: {position: 'absolute', top: 0, right: 0},
    background: {position: 'absolute', top: 0, left: 0},
    image: {overflow: 'hidden'},
    content: {
      ...layoutBoundary,
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      justifyContent: 'center',
      marginLeft: scaledWidth(8),
    },
    bottomBar: {
      position: 'absolute',
      bottom: 0,
      left: 0,
      justifyContent: 'center',
      height: scaledWidth(22),
      paddingHorizontal: scaledWidth(4),
      borderTopLeftRadius: cornerRadius,
      borderTopRightRadius: cornerRadius,
      backgroundColor: getTransparentBlack(0.8),
    },
    bottomText: {...Typography.BODY, fontSize: scaledWidth(14), textAlign: 'center'},
    label: {
      position: 'absolute',
      top: 0,
      left: 0,
      alignItems: 'center',
      minWidth: scaledWidth(36),
      paddingVertical: scaledWidth(3),
      paddingHorizontal: scaledWidth(5),
      borderBottomRightRadius: scaledWidth(5),
      backgroundColor: getTransparentBlack(0.8),
    },
    labelText: {...Typography.LABEL, color: COLORS.PRIMARY_TEXT},
  },
  editions: {
    sports_tessel: {
      tile: createCornerStyle(tesselCornerRadius),
      bar: {borderTopLeftRadius: tesselCornerRadius, borderTopRightRadius: tesselCornerRadius},
      bottomText: {color: COLORS.TERTIARY_TEXT},
      label: {
        ...createCornerStyle(scaledWidth(5)),
        top: scaledWidth(3),
        left: scaledWidth(3),
        minWidth: scaledWidth(32),
        backgroundColor: getTransparentBlack(0.5),
      },
      labelText: {color: COLORS.TERTIARY_TEXT},
    },
  },
});
export const {styles} = themedStyles;

/**
 * `require` needs a literal path, so both images are listed here and the edition picks one.
 * Editions other than `zarn_dfs` get the flat floor.
 */
export const hardwood = Product.select({
  default: require('@/assets/players/hardwoodFlat.png'),
  zarn_dfs: require('@/assets/players/hardwood.png'),
});
