import {useCallback, useEffect, useReducer} from 'react';
import {View} from 'react-native';

import {LongList, NoEntries, Text, UngatedWrapper} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {LobbyHeroCarousel} from '@/screens/shared/LobbyHeroCarousel';
import {NonLoggedInProfile} from '@/screens/shared/NonLoggedInProfile';
import type {Reward} from '@/services/records';
import {selectAreRewardsLoaded, useReduxSelector} from '@/store';
import {formatMyContestsBadge} from '@/utils';

import {LoyaltyLevels} from './LoyaltyLevels';
import {PromoItem} from './PromoItem';
import {refreshColor, styles} from './promotions.styles';
import {useDropExpiredRewards} from './useDropExpiredRewards';
import {useGetRewards} from './useGetRewards';

/** What players have earned and what is on offer. */
export const PromoLobby = ({componentId}: ScreenProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <UngatedWrapper fallback={<NonLoggedInProfile />}>
      <Promos componentId={componentId} />
    </UngatedWrapper>
  </NavigationHeader>
);

function Promos({componentId}: {componentId: string}) {
  const {rewards, getRewards, error} = useGetRewards({isPrimary: true});
  useDropExpiredRewards(rewards);
  const areKnown = useReduxSelector(selectAreRewardsLoaded);
  const {mergeOptions} = useNavigation(componentId);

  // New ones come in above the place where the page was left. It begins anew: Android's lists go back there as they come
  // into sight.
  const [visit, beginAnew] = useReducer((count: number) => count + 1, 0);
  useEmitterListener(internalEventEmitter, 'rewardsAskedFor', beginAnew);

  const badge = formatMyContestsBadge({liveEntryCount: rewards.length});
  useEffect(() => mergeOptions({bottomTab: {badge}}), [badge, mergeOptions]);

  const drawCard = useCallback(
    (reward: Reward) => <PromoItem promo={reward} parentComponentId={componentId} />,
    [componentId],
  );
  return (
    <View style={styles.page}>
      <LoyaltyLevels />
      <LongList
        key={visit}
        rows={rewards}
        renderRow={drawCard}
        header={
          <>
            <LobbyHeroCarousel componentId={componentId} />
            {rewards.length > 0 && (
              <Text role="heading" style={styles.heading}>
                {t('promotions.rewardsAvailable')}
              </Text>
            )}
          </>
        }
        isLoading={!areKnown && !error}
        error={areKnown ? null : error}
        retry={getRewards}
        empty={
          <NoEntries
            titleKey="promotions.noPromos.title"
            subTitleKey="promotions.noPromos.subTitle"
            hideButton
          />
        }
        onRefresh={getRewards}
        refreshColor={refreshColor}
      />
    </View>
  );
}
