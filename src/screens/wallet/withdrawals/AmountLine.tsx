import {TextWrapper} from '@/components';
import type {TranslationKey} from '@/i18n';
import type {Decimal} from '@/utils';

import {styles} from './withdrawals.styles';

type Props = {
  /** Translation with an `amount` parameter. */
  i18nKey: TranslationKey;
  /** In cents. Shown without its sign. */
  amount: Decimal;
};

/** Shows a sentence with a highlighted amount. */
export const AmountLine = ({i18nKey, amount}: Props) => (
  <TextWrapper
    i18nKey={i18nKey}
    additionalOptions={{amount: amount.abs().toNumber()}}
    style={styles.amountLine}
    alternateStyle={styles.highlightedAmount}
  />
);
