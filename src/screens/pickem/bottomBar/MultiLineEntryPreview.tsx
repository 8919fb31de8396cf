/*
 * Fills the bottom bar for an entry with enough picks: the payout text on the left, the pick count
 * with its multiplier on the right. The multiplier of the loaded prize drives both sides. Until a
 * first multiplier is known, loading shows a blank text and a spinner; later loads keep the
 * previous figures visible.
 */
import {ActivityIndicator, View} from 'react-native';

import {prizeConfigs, RewardIcon, Text} from '@/components';
import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {useConfigService} from '@/services';
import type {OpenEnum} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';
import {COLORS, scaledWidth} from '@/theme';
import {multiplyPayout} from '@/utils';

import {styles} from './bottomBar.styles';
import {Tachometer} from './Tachometer';

const texts = 'pickSelection.multiLineBottomBar';

type Props = {
  currentLegs: number;
  prize?: PrizeData | null;
  prizeType: PickEmPrizeTypes;
  isLoading: boolean;
  reward?: OpenEnum<RewardTypes>;
};

/** Shows the potential payout for the default entry fee. */
export function MultiLineEntryPreview({currentLegs, prize, prizeType, isLoading, reward}: Props) {
  const configService = useConfigService();
  const entryFee = configService.getValue('defaults.settings.baseEntryFee', 1000);
  // Without a prize this is 0, which hides the `viewEntry` title.
  const multiplier = prize?.maxMultiple ?? 0;
  const payout = multiplyPayout(multiplier, entryFee).toNumber();
  // Loading with a multiplier of 0 is pending, but loading with 6 is not, so the known payout
  // doesn't flicker. A multiplier of 0 after loading isn't pending either, and the texts then show
  // the zero.
  const isPayoutPending = isLoading && !multiplier;
  return (
    <>
      <View style={styles.preview}>
        {multiplier > 0 && <Text style={styles.title}>{t(`${texts}.viewEntry`)}</Text>}
        <Text style={styles.payout}>
          {isPayoutPending ? '' : t(`${texts}.payoutPreview`, {entryFee, payout})}
        </Text>
      </View>
      <View style={[styles.picks, prizeConfigs[prizeType].button]}>
        {isPayoutPending ? (
          <ActivityIndicator accessibilityLabel="Loading" color={COLORS.PRIMARY_TEXT} />
        ) : (
          <>
            <Text style={styles.picksText}>{t(`${texts}.picksButton`, {currentLegs, multiplier})}</Text>
            {reward && <RewardIcon type={reward} width={scaledWidth(20)} color={COLORS.REWARD_PRIMARY} />}
            {prize?.exceededMaxMultiplier && <Tachometer width={scaledWidth(18)} />}
          </>
        )}
      </View>
    </>
  );
}
