/*
 * Wraps `LabeledButton` in a filled style. The caller's style comes last in the array, so it wins
 * over the minimum height and the shape.
 */
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {LabeledButton, type ButtonProps} from './LabeledButton';
import {buttonShape, minTouchHeight} from './buttonShape';

const {styles} = createThemedStyles({
  base: {button: {...buttonShape, backgroundColor: COLORS.PRIMARY_CTA}},
  editions: {sports_tessel: {button: {borderRadius: scaledWidth(8)}}},
});

export const PrimaryButton = ({style, ...props}: ButtonProps & {activeOpacity?: number}) => (
  <LabeledButton {...props} style={[minTouchHeight.height, styles.button, style]} />
);
