/*
 * Shows the rewards of a signed-in player as a refreshable list and mirrors their count in the
 * badge of the bottom tab. The rewards come from the store: `useGetRewards` fills it,
 * `useDropExpiredRewards` removes what has expired, and both kinds of change reach the list and
 * the badge through the same `rewards` array. The gate sits outside `Promos`, whose hooks
 * therefore run only when the gate renders its children.
 */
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

/** The promotions tab. Shows the player's levels and rewards. */
export const PromoLobby = ({componentId}: ScreenProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <UngatedWrapper fallback={<NonLoggedInProfile />}>
      <Promos componentId={componentId} />
    </UngatedWrapper>
  </NavigationHeader>
);

function Promos({componentId}: {componentId: string}) {
  // As the primary user of the hook, this component also refetches after a reconnect, a loyalty
  // event or a new level.
  const {rewards, getRewards, error} = useGetRewards({isPrimary: true});
  useDropExpiredRewards(rewards);
  const areLoaded = useReduxSelector(selectAreRewardsLoaded);
  const {mergeOptions} = useNavigation(componentId);

  // Remount the list to jump to the top, where new rewards appear. Scrolling isn't enough, because Android restores the
  // scroll position when the list becomes visible.
  const [listKey, remountList] = useReducer((count: number) => count + 1, 0);
  useEmitterListener(internalEventEmitter, 'rewardsAskedFor', remountList);

  // Counts what the store holds, so the badge also drops when a reward expires without a new
  // request.
  const badge = formatMyContestsBadge({liveEntryCount: rewards.length});
  useEffect(() => mergeOptions({bottomTab: {badge}}), [badge, mergeOptions]);

  // Keeps the same function until `componentId` changes, so a render caused by the badge or an
  // error doesn't give the list a new `renderRow`.
  const renderReward = useCallback(
    (reward: Reward) => <PromoItem promo={reward} parentComponentId={componentId} />,
    [componentId],
  );
  // An error is shown only until the first successful load. After that a failed refetch leaves the
  // rewards on screen, because `error` is passed as null once `areLoaded` is true.
  return (
    <View style={styles.page}>
      <LoyaltyLevels />
      <LongList
        key={listKey}
        rows={rewards}
        renderRow={renderReward}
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
        isLoading={!areLoaded && !error}
        error={areLoaded ? null : error}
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
