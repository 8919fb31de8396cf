import {DollarInput, type DollarInputProps} from '@/components';
import {Masks} from '@/constants/masks';
import {createThemedStyles, Inputs, scaledWidth, Typography} from '@/theme';
import {applyMask, currencyInputMask} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    field: {
      ...Typography.INPUT,
      ...Inputs.BASE,
      alignSelf: 'center',
      minWidth: scaledWidth(250),
      maxWidth: '100%',
      paddingVertical: scaledWidth(4),
      fontSize: scaledWidth(60),
      textAlign: 'center',
      // A browser's mark for the focus would cover the border, and with it an error.
      outlineOffset: 2,
    },
    // The thicker border must not push what lies below.
    error: {...Inputs.ERROR, marginVertical: scaledWidth(-2)},
  },
});

type Props = Omit<DollarInputProps, 'write'> & {
  /** The text of the label above the field. */
  accessibilityLabel: string;
  hasError?: boolean;
};

/** An amount in large figures. */
export function AmountInput({allowsCents, hasError = false, style, ...props}: Props) {
  return (
    <DollarInput
      {...props}
      allowsCents={allowsCents}
      formatAmount={amount =>
        applyMask(amount, allowsCents ? currencyInputMask : Masks.CURRENCY_DOLLARS).masked
      }
      aria-invalid={hasError}
      style={[styles.field, style, hasError && styles.error]}
    />
  );
}
