import {useEffect} from 'react';
import {View} from 'react-native';

import {useNavigation} from '@/app/navigation';
import {RefreshControl, ScrollView, Text, UngatedWrapper} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {t} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {LobbyHeroCarousel} from '@/screens/shared/LobbyHeroCarousel';
import {NonLoggedInProfile} from '@/screens/shared/NonLoggedInProfile';
import {formatMyContestsBadge} from '@/utils';

import {LoyaltyLevels} from './LoyaltyLevels';
import {PromoItem} from './PromoItem';
import {refreshColor, themedStyles} from './promotions.styles';
import {useGetRewards} from './useGetRewards';

const {styles} = themedStyles;

/** What players have earned and what is on offer. */
export const PromoLobby = ({componentId}: ScreenProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <UngatedWrapper fallback={<NonLoggedInProfile />}>
      <Promos componentId={componentId} />
    </UngatedWrapper>
  </NavigationHeader>
);

function Promos({componentId}: {componentId: string}) {
  const {rewards, getRewards, isLoading} = useGetRewards({isPrimary: true});
  const {mergeOptions} = useNavigation(componentId);

  const badge = formatMyContestsBadge({liveEntryCount: rewards.length});
  useEffect(() => mergeOptions({bottomTab: {badge}}), [badge, mergeOptions]);

  return (
    <View style={styles.page}>
      <LoyaltyLevels />
      <ScrollView
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl
            refreshing={isLoading}
            onRefresh={() => void getRewards()}
            tintColor={refreshColor}
          />
        }
      >
        <LobbyHeroCarousel componentId={componentId} />
        {rewards.length > 0 && (
          <>
            <Text role="heading" style={styles.heading}>
              {t('promotions.rewardsAvailable')}
            </Text>
            {rewards.map(reward => (
              <PromoItem key={reward._id} promo={reward} parentComponentId={componentId} />
            ))}
          </>
        )}
        {!rewards.length && !isLoading && (
          <View style={styles.empty}>
            <Text role="heading" style={styles.emptyTitle}>
              {t('promotions.noPromos.title')}
            </Text>
            <Text style={styles.emptyBody}>{t('promotions.noPromos.subTitle')}</Text>
          </View>
        )}
      </ScrollView>
    </View>
  );
}
