import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {PlusSquare} from '@/icons';
import {useNotificationPrompt} from '@/navigation/notificationPermissions/useNotificationPrompt';
import {goToDeposits} from '@/navigation/pushScreen';
import {selectLoadedBalances, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';
import {formatCurrency} from '@/utils/money';

import {barColor, styles} from './navigationHeader.styles';

/** What the player has to play with, and the way to more. */
export function Balance({parentComponentId}: {parentComponentId: string}) {
  const funds = useReduxSelector(selectLoadedBalances);
  const {handleInAppNotificationRequest} = useNotificationPrompt();
  if (!funds) return null;

  const {currentBalance} = funds;
  const deposit = () =>
    void handleInAppNotificationRequest(() => goToDeposits({componentId: parentComponentId}));

  return (
    <PressableOpacity style={styles.balance} onPress={deposit}>
      <Text style={styles.balanceLabel}>{t('lobby.balance')}</Text>
      <View style={styles.amountRow}>
        <Text style={styles.amount}>{formatCurrency({value: currentBalance, truncateDecimals: true})}</Text>
        <PlusSquare width={scaledWidth(14)} color={barColor} />
        {currentBalance === 0 && <Text style={styles.deposit}>{t('lobby.deposit')}</Text>}
      </View>
    </PressableOpacity>
  );
}
