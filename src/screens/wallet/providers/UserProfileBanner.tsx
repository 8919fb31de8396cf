/*
 * Renders a single row with the player's photo and username on one side and the current balance on
 * the other. All three values come from store selectors, so the row takes no props and updates
 * when the store does. The row is passed as children to `UnAuthedOnboardingButtons`.
 */
import {View} from 'react-native';

import {ProfilePhoto, Text, UnAuthedOnboardingButtons} from '@/components';
import {selectLoadedBalances, selectUserProfileImage, selectUserUsername, useReduxSelector} from '@/store';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {formatCurrency} from '@/utils';

/**
 * `player` and `username` both need `flexShrink: 1`. Together with `numberOfLines={1}`, this cuts
 * off a long username instead of letting it push the balance out of the row.
 */
const {styles} = createThemedStyles({
  base: {
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: scaledWidth(12),
      width: '100%',
      paddingVertical: scaledWidth(12),
      paddingHorizontal: scaledWidth(16),
    },
    player: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scaledWidth(12)},
    username: {...Typography.TITLE_FONT, flexShrink: 1, color: COLORS.PRIMARY_TEXT},
    balance: {...Typography.TITLE_FONT, color: COLORS.PRIMARY_TEXT},
  },
  editions: {
    sports_tessel: {username: {color: COLORS.TERTIARY_TEXT}, balance: {color: COLORS.TERTIARY_TEXT}},
  },
});

export function UserProfileBanner() {
  const image = useReduxSelector(selectUserProfileImage);
  const username = useReduxSelector(selectUserUsername);
  // While this is falsy, the balance is left out entirely, so no misleading zero amount appears.
  const funds = useReduxSelector(selectLoadedBalances);
  return (
    <UnAuthedOnboardingButtons>
      <View style={styles.banner}>
        <View style={styles.player}>
          <ProfilePhoto userImage={image} height={scaledWidth(40)} />
          <Text numberOfLines={1} style={styles.username}>
            {username}
          </Text>
        </View>
        {funds && (
          <Text style={styles.balance}>
            {formatCurrency({value: funds.currentBalance, truncateDecimals: true})}
          </Text>
        )}
      </View>
    </UnAuthedOnboardingButtons>
  );
}
