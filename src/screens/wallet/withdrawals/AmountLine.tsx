import {TextWrapper} from '@/components';
import type {TranslationKey} from '@/i18n';
import type {Decimal} from '@/utils';

import {styles} from './withdrawals.styles';

type Props = {
  /** Of a text with an `amount`, which is made to stand out. */
  i18nKey: TranslationKey;
  /** In cents, signed or not. */
  amount: Decimal;
};

/** What a page of a withdrawal is about. */
export const AmountLine = ({i18nKey, amount}: Props) => (
  <TextWrapper
    i18nKey={i18nKey}
    additionalOptions={{amount: amount.abs().toNumber()}}
    style={styles.lead}
    alternateStyle={styles.leadAmount}
  />
);
