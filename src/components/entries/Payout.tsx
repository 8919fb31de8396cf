/*
 * Lays out the entry fee and the payout side by side, both read from the entry's header. The
 * result has no part in the texts; it only picks the style of the payout amount.
 */
import {View} from 'react-native';

import {Text} from '@/components/Text';
import {TextWrapper} from '@/components/text/TextWrapper';
import {t, tSSR} from '@/i18n';
import type {ContestEntry} from '@/services/records';
import {getColorsForIndicator} from '@/theme';

import {styles} from './entries.styles';

/** Shows an entry's fee and payout. */
export function Payout({entry: {header, indicator}}: {entry: Pick<ContestEntry, 'header' | 'indicator'>}) {
  // The tile style is used when there is one, and the alternate style fills in only if it is null
  // or undefined.
  const {tileTextStyle, alternateTextStyle} = getColorsForIndicator(indicator);
  return (
    <View style={styles.payout}>
      <View>
        <Text style={styles.payoutLabel}>{t('entries.entryFee')}</Text>
        <TextWrapper overrideText={tSSR(header.entry)} style={styles.amount} />
      </View>
      <View>
        <Text style={styles.payoutLabel}>{tSSR(header.payoutHeader)}</Text>
        <TextWrapper
          overrideText={tSSR(header.payout)}
          style={[styles.amount, tileTextStyle ?? alternateTextStyle]}
        />
      </View>
    </View>
  );
}
