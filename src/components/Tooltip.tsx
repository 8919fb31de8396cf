/*
 * Draws a text box with a small triangle under its right side, both inside one `FixedShadow`. The
 * box and the triangle share `boxColor`, so that they look like a single shape.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {Product} from '@/constants/edition';
import {COLORS, createThemedStyles, DROP_SHADOW, scaledWidth, Typography} from '@/theme';

import {FixedShadow} from './FixedShadow';
import {Text} from './Text';
import {Triangle} from './Triangle';

const boxColor = Product.select({
  default: COLORS.BASE_CONTAINER_BACKGROUND,
  sports_tessel: COLORS.BASE_SURFACE,
});

/**
 * `pointer.height` is also the triangle's height and the `bottom` value given to the shadow, so
 * the three stay in step. The arrow is 18 wide with a right margin of 27, which puts its tip 27 +
 * 9 = 36 scaled units from the right edge.
 */
const {styles} = createThemedStyles({
  base: {
    shadow: {...DROP_SHADOW, shadowColor: COLORS.BASE_BORDER},
    box: {
      paddingVertical: scaledWidth(17),
      paddingHorizontal: scaledWidth(15),
      borderRadius: scaledWidth(12),
      backgroundColor: boxColor,
    },
    text: {...Typography.BODY, textAlign: 'center'},
    pointer: {alignSelf: 'flex-end', height: scaledWidth(12), marginRight: scaledWidth(27)},
  },
  editions: {sports_tessel: {text: {color: COLORS.SECONDARY_TEXT}}},
});

/** Hint with an arrow that points to the element below. */
export const Tooltip = ({text, containerStyle}: {text: string; containerStyle?: StyleProp<ViewStyle>}) => (
  <FixedShadow
    style={styles.shadow}
    box={{borderRadius: styles.box.borderRadius, bottom: styles.pointer.height}}
  >
    <View style={[styles.box, containerStyle]}>
      <Text style={styles.text}>{text}</Text>
    </View>
    <View style={styles.pointer}>
      <Triangle width={scaledWidth(18)} height={styles.pointer.height} color={boxColor} />
    </View>
  </FixedShadow>
);
