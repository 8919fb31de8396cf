import {Image, View} from 'react-native';

import {
  EditIcon,
  GamblingProblemFooter,
  IconButton,
  List,
  ProductSelect,
  ProfilePhoto,
  RefreshControl,
  ScrollView,
  TabBarBorder,
  Text,
  UngatedWrapper,
} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2} from '@/navigation';
import {useFetchWalletBalance} from '@/operations';
import {useBottomInset} from '@/platform/navigation/KeyboardAvoidingArea';
import type {ScreenProps} from '@/platform/navigation/types';
import {NonLoggedInProfile} from '@/screens/shared/NonLoggedInProfile';
import {selectUserProfile, useReduxSelector} from '@/store';
import {COLORS, scaledWidth, wp} from '@/theme';

import {styles} from './Profile.styles';
import {useProfileMenu} from './useProfileMenu';
import {Wallet} from './Wallet';

function Player() {
  const profile = useReduxSelector(selectUserProfile);
  return (
    <View style={styles.player}>
      <ProfilePhoto editable userImage={profile?.image} height={wp(20)} />
      <Text accessibilityRole="header" numberOfLines={1} style={styles.username}>
        {profile?.username}
      </Text>
      <IconButton
        accessibilityLabel={t('profile.edit.username.header')}
        icon={<EditIcon width={scaledWidth(20)} color={COLORS.SECONDARY_TEXT} />}
        onPress={() => openModalV2({screen: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME})}
      />
    </View>
  );
}

const PoweredBy = () => (
  <Image
    accessibilityLabel="Powered by Zarn"
    source={require('@/assets/tessel/powered_by_zarn.png')}
    style={styles.poweredBy}
  />
);

export function ProfilePage({componentId}: ScreenProps) {
  const {fetchWalletBalance} = useFetchWalletBalance();
  const menu = useProfileMenu(componentId);
  const isContentBehindTabBar = useBottomInset(true) > 0;
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Player />
        <Wallet parentComponentId={componentId} />
      </View>
      <ScrollView
        reachesScreenBottom
        contentContainerStyle={styles.menu}
        refreshControl={<RefreshControl onRefresh={fetchWalletBalance} tintColor={COLORS.PRIMARY_TEXT} />}
      >
        <List data={menu} />
        <ProductSelect overrides={{sports_tessel: <PoweredBy />}} />
        <GamblingProblemFooter />
      </ScrollView>
      {!isContentBehindTabBar && <TabBarBorder />}
    </View>
  );
}

/** Shows the signed-in player's account, or an invitation to sign up. */
export const Profile = (props: ScreenProps) => (
  <UngatedWrapper fallback={<NonLoggedInProfile />}>
    <ProfilePage {...props} />
  </UngatedWrapper>
);
