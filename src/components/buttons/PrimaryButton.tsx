import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {LabelledButton, type ButtonProps} from './LabelledButton';
import {buttonShape, minTouchHeight} from './shape';

const {styles} = createThemedStyles({
  base: {button: {...buttonShape, backgroundColor: COLORS.PRIMARY_CTA}},
  editions: {sports_tessel: {button: {borderRadius: scaledWidth(8)}}},
});

export const PrimaryButton = ({style, ...props}: ButtonProps & {activeOpacity?: number}) => (
  <LabelledButton {...props} style={[minTouchHeight.height, styles.button, style]} />
);
