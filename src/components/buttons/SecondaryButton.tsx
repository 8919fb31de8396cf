import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {LabeledButton, type ButtonProps} from './LabeledButton';
import {buttonShape, minTouchHeight} from './shape';

const {styles} = createThemedStyles({
  base: {
    button: {...buttonShape, borderColor: COLORS.BASE_BORDER, backgroundColor: 'transparent'},
  },
  editions: {sports_tessel: {button: {borderColor: COLORS.BRAND_PRIMARY, borderRadius: scaledWidth(8)}}},
});

/** Dims the same way wherever it is pressed. */
export const SecondaryButton = ({style, ...props}: ButtonProps) => (
  <LabeledButton {...props} activeOpacity={undefined} style={[minTouchHeight.height, styles.button, style]} />
);
