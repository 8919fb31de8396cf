import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';

import type {WithdrawalMethodOption} from './methods';
import {styles} from './TimeframeModal.styles';

type Props = ScreenProps & {paymentMethods: Pick<WithdrawalMethodOption, 'title' | 'timeframe'>[]};

/** How long money takes by each method, also by those that this player can't use now. */
export function TimeframeModal({componentId, paymentMethods}: Props) {
  const {dismissModal} = useNavigation(componentId);
  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo barStyle={contrastingBarStyle} style={styles.bar} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('wallet.withdrawals.timeFrameModal.title')}
        </Text>
        <View style={styles.divider} />
        <Text style={styles.body}>{t('wallet.withdrawals.timeFrameModal.body')}</Text>
        <View style={styles.table}>
          <View style={[styles.row, styles.header]}>
            <Text style={[styles.left, styles.caption]}>
              {t('wallet.withdrawals.timeFrameModal.tableLeftHeader')}
            </Text>
            <Text style={[styles.right, styles.caption]}>
              {t('wallet.withdrawals.timeFrameModal.tableRightHeader')}
            </Text>
          </View>
          {paymentMethods
            .filter(({timeframe}) => timeframe)
            .map(({title, timeframe}, index) => (
              <View key={index} style={styles.row}>
                <Text style={styles.left}>{title}</Text>
                <Text style={styles.right}>{timeframe}</Text>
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
