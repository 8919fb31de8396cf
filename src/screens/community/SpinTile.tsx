/*
 * Shows one recent spin as a tile: user and payout above a divider, prize, reward and age below
 * it. Pressing the tile expands the entry, in the view for own entries if the spin's user ID
 * matches the player's, and otherwise in the view for others.
 */
import {memo} from 'react';
import {View} from 'react-native';

import {
  Payout,
  PressableOpacity,
  RewardIcon,
  Text,
  TextWrapper,
  useExpandEntry,
  UsernameTitle,
} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {EntryViewTypes} from '@/constants/presentation';
import {tSSR} from '@/i18n';
import {useRerenderOnResize} from '@/platform/dimensions';
import {useGoogleAnalyticsService} from '@/services';
import type {RecentSpin} from '@/services/records';
import {selectUserId, useReduxSelector} from '@/store';
import {COLORS, getReadableTextColor, scaledWidth} from '@/theme';

import {styles} from './community.styles';

export const SpinTile = memo(({spin}: {spin: RecentSpin}) => {
  // `memo` skips tiles whose spin object is unchanged when the list rerenders. The tile computes
  // scaled sizes during rendering, so it needs its own trigger to pick up new dimensions.
  useRerenderOnResize();
  // `user`, `prize` and `appliedReward` can be missing. The view around the user is rendered even
  // then, because its flex keeps the payout at the right edge.
  const {_id: entryId, contestId, userId, user, appliedReward, prize, entryAgeTitle} = spin;
  const isOwnEntry = useReduxSelector(selectUserId) === userId;
  const googleAnalyticsService = useGoogleAnalyticsService();
  const expandEntry = useExpandEntry({
    contestId,
    forHistory: false,
    view: isOwnEntry ? EntryViewTypes.SELF : EntryViewTypes.OTHERS,
  });

  const openEntry = () => {
    expandEntry({entryId, user});
    // Not awaited, so opening an entry doesn't depend on analytics.
    if (!isOwnEntry) void googleAnalyticsService.logEvent(GAEvents.VIEW_RECENT_SPINS_ENTRY, {entryId});
  };

  return (
    <PressableOpacity onPress={openEntry} style={styles.spin}>
      <View style={styles.spinRow}>
        <View style={styles.spinUser}>{user && <UsernameTitle user={user} isUsersEntry={isOwnEntry} />}</View>
        <Payout entry={spin} />
      </View>
      <View style={styles.divider} />
      <View style={styles.spinRow}>
        {prize && (
          <TextWrapper
            {...prize.title}
            textStyle={styles.prize}
            alternateStyle={{color: prize.color && getReadableTextColor(prize.color)}}
            interceptTouch
          />
        )}
        {appliedReward && (
          <RewardIcon type={appliedReward} width={scaledWidth(16)} color={COLORS.REWARD_PRIMARY} />
        )}
        <Text style={styles.age}>{tSSR(entryAgeTitle)}</Text>
      </View>
    </PressableOpacity>
  );
});
