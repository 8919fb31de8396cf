/*
 * Reads the loaded balances from the store and renders them as a button with the amount and a plus
 * icon. A press goes through the notification prompt hook, which receives the step to the deposit
 * screen as a callback.
 */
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

/** Shows the player's balance. Opens the deposit screen when pressed. */
export function Balance({parentComponentId}: {parentComponentId: string}) {
  const balances = useReduxSelector(selectLoadedBalances);
  const {handleInAppNotificationRequest} = useNotificationPrompt();
  // Until balances are loaded, nothing is shown, so a missing balance can't be mistaken for zero.
  if (!balances) return null;

  const {currentBalance} = balances;
  const openDeposits = () =>
    void handleInAppNotificationRequest(() => goToDeposits({componentId: parentComponentId}));

  // Amounts are in cents: 2500 shows as $25 and 1250 as $12.50. Exactly 0 shows $0 with the
  // deposit label beside it.
  return (
    <PressableOpacity style={styles.balance} onPress={openDeposits}>
      <Text style={styles.balanceLabel}>{t('lobby.balance')}</Text>
      <View style={styles.amountRow}>
        <Text style={styles.amount}>{formatCurrency({value: currentBalance, truncateDecimals: true})}</Text>
        <PlusSquare width={scaledWidth(14)} color={barColor} />
        {currentBalance === 0 && <Text style={styles.deposit}>{t('lobby.deposit')}</Text>}
      </View>
    </PressableOpacity>
  );
}
