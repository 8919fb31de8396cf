import {DollarInput, type DollarInputProps} from '@/components';
import {Masks} from '@/constants/masks';
import {createThemedStyles, Inputs, scaledWidth, Typography} from '@/theme';
import {applyMask, currencyInputMask} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    input: {
      ...Typography.INPUT,
      ...Inputs.BASE,
      alignSelf: 'center',
      minWidth: scaledWidth(250),
      maxWidth: '100%',
      paddingVertical: scaledWidth(4),
      fontSize: scaledWidth(60),
      textAlign: 'center',
      // Separates the browser's focus ring from the border, which shows the error state.
      outlineOffset: 2,
    },
    // Compensates for the thicker border, so the content below doesn't move.
    error: {...Inputs.ERROR, marginVertical: scaledWidth(-2)},
  },
});

type Props = Omit<DollarInputProps, 'formatAmount'> & {
  /** Should match the visible label above the field. */
  accessibilityLabel: string;
  hasError?: boolean;
};

/** Dollar input with large digits. */
export function AmountInput({allowsCents, hasError = false, style, ...props}: Props) {
  return (
    <DollarInput
      {...props}
      allowsCents={allowsCents}
      formatAmount={amount =>
        applyMask(amount, allowsCents ? currencyInputMask : Masks.CURRENCY_DOLLARS).masked
      }
      aria-invalid={hasError}
      style={[styles.input, style, hasError && styles.error]}
    />
  );
}
