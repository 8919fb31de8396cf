/*
 * Wraps `LabeledButton` in an outlined, transparent style. The outline's width comes from
 * `buttonShape`, and only its color is set here. The caller's style comes last and wins conflicts.
 */
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {LabeledButton, type ButtonProps} from './LabeledButton';
import {buttonShape, minTouchHeight} from './buttonShape';

const {styles} = createThemedStyles({
  base: {
    button: {...buttonShape, borderColor: COLORS.BASE_BORDER, backgroundColor: 'transparent'},
  },
  editions: {sports_tessel: {button: {borderColor: COLORS.BRAND_PRIMARY, borderRadius: scaledWidth(8)}}},
});

export const SecondaryButton = ({style, ...props}: ButtonProps) => (
  <LabeledButton {...props} style={[minTouchHeight.height, styles.button, style]} />
);
