/*
 * Renders a read-only table of withdrawal methods and their timeframes inside a modal. All data
 * comes in through the inputs, so nothing is fetched here. The only state change it can trigger
 * itself is closing the modal, through the button at the bottom.
 */
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';

import type {WithdrawalMethodOption} from './methods';
import {styles} from './TimeframeModal.styles';

/**
 * Needs just the title and timeframe of each method. `WithdrawFunds` passes its full list, before
 * the filter on `isVisible`, so hidden methods reach this table as well.
 */
type Props = ScreenProps & {paymentMethods: Pick<WithdrawalMethodOption, 'title' | 'timeframe'>[]};

/** Shows how long each withdrawal method takes, including methods that the player can't use. */
export function TimeframeModal({componentId, paymentMethods}: Props) {
  // Bound to this modal's `componentId`, so the close button addresses this modal.
  const {dismissModal} = useNavigation(componentId);
  // Methods with no timeframe are filtered out before the rows are built, so there are no rows
  // with an empty second cell. If no method has a timeframe, just the header row remains.
  return (
    <View style={styles.screen}>
      <ModalHeader componentId={componentId} showLogo barStyle={contrastingBarStyle} style={styles.topBar} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('wallet.withdrawals.timeFrameModal.title')}
        </Text>
        <View style={styles.divider} />
        <Text style={styles.body}>{t('wallet.withdrawals.timeFrameModal.body')}</Text>
        <View style={styles.table}>
          <View style={[styles.row, styles.tableHeader]}>
            <Text style={[styles.methodCell, styles.columnTitle]}>
              {t('wallet.withdrawals.timeFrameModal.tableLeftHeader')}
            </Text>
            <Text style={[styles.timeframeCell, styles.columnTitle]}>
              {t('wallet.withdrawals.timeFrameModal.tableRightHeader')}
            </Text>
          </View>
          {paymentMethods
            .filter(({timeframe}) => timeframe)
            .map(({title, timeframe}, index) => (
              <View key={index} style={styles.row}>
                <Text style={styles.methodCell}>{title}</Text>
                <Text style={styles.timeframeCell}>{timeframe}</Text>
              </View>
            ))}
        </View>
      </ScrollView>
      <View style={styles.bottomBar}>
        <SecondaryButton
          text={t('wallet.withdrawals.timeFrameModal.closeButton')}
          onPress={() => void dismissModal()}
        />
      </View>
    </View>
  );
}
