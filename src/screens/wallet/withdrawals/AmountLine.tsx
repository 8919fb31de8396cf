import {TextWrapper} from '@/components';
import type {TranslationKey} from '@/i18n';
import type {Decimal} from '@/utils';

import {styles} from './withdrawals.styles';

type Props = {
  /** Key of a translation with the parameter `amount`. */
  i18nKey: TranslationKey;
  /** In cents. The sign isn't shown. */
  amount: Decimal;
};

/** Shows a sentence with the amount of a withdrawal highlighted. */
export const AmountLine = ({i18nKey, amount}: Props) => (
  <TextWrapper
    i18nKey={i18nKey}
    additionalOptions={{amount: amount.abs().toNumber()}}
    style={styles.amountLine}
    alternateStyle={styles.highlightedAmount}
  />
);
