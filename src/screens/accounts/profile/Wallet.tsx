import {useEffect} from 'react';
import {View} from 'react-native';

import {IconButton, Information, PlusIcon, PrimaryButton, Text} from '@/components';
import {ButtonTypes, Positions} from '@/constants/presentation';
import {t} from '@/i18n';
import {goToDeposits, showPopup} from '@/navigation';
import {useFetchWalletBalance} from '@/operations';
import {useRefetch} from '@/screens/shared/useRefetch';
import {selectLoadedBalances, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';
import {UNKNOWN_AMOUNT} from '@/utils';

import {balanceColor, styles} from './Profile.styles';

const showFundsExplanation = () =>
  showPopup({
    title: {i18nKey: 'profile.wallet.fundsExplanationTitle'},
    content: {i18nKey: 'profile.wallet.fundsExplanationBody'},
    buttons: [{type: ButtonTypes.SECONDARY, text: {i18nKey: 'profile.wallet.okLabel'}}],
  });

export function Wallet({parentComponentId}: {parentComponentId: string}) {
  const balances = useReduxSelector(selectLoadedBalances);
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {refetch} = useRefetch(fetchWalletBalance);
  useEffect(() => {
    void refetch();
  }, [refetch]);

  return (
    <View style={styles.wallet}>
      <View style={styles.balances}>
        <View style={styles.balanceRow}>
          <IconButton
            accessibilityLabel={t('profile.wallet.fundsExplanationTitle')}
            icon={<Information width={scaledWidth(20)} color={balanceColor} />}
            onPress={showFundsExplanation}
          />
          <Text style={styles.balance}>
            {t('profile.wallet.balance', {balance: balances?.currentBalance ?? UNKNOWN_AMOUNT})}
          </Text>
        </View>
        <Text style={styles.partialBalance}>
          {t('profile.wallet.withdrawable', {withdrawable: balances?.withdrawableBalance ?? UNKNOWN_AMOUNT})}
        </Text>
        <Text style={styles.partialBalance}>
          {t('profile.wallet.bonus', {bonus: balances?.bonusBalance ?? UNKNOWN_AMOUNT})}
        </Text>
      </View>
      <PrimaryButton
        text={t('profile.wallet.deposit')}
        icon={<PlusIcon width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />}
        iconPosition={Positions.LEFT}
        onPress={() => goToDeposits({componentId: parentComponentId})}
        style={styles.depositButton}
      />
    </View>
  );
}
