import {View} from 'react-native';

import {
  CommentIcon,
  Discord,
  EmailIcon,
  Help,
  History,
  Information,
  InviteFriends,
  Logout,
  Notification,
  PhoneIcon,
  PlusIcon,
  RateApp,
  ResponsibleGamingLogo,
  Withdraw,
  type ListSection,
} from '@/components';
import {Product} from '@/constants/edition';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {
  adminDashboardOptions,
  openModalV2,
  openWebView,
  useNavigation,
  useNotificationSettings,
  type ModalScreen,
} from '@/navigation';
import type {ScreenLayout} from '@/platform/navigation/types';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useConfigService} from '@/services';
import {selectLoadedBalances, selectUserProfile, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';
import {openExternalUrl} from '@/utils';

import {useLogOut} from '../useLogOut';
import {menuIconColor, styles} from './Profile.styles';
import {useReviewApp} from './useReviewApp';
import {useShareFriendReferral} from './useShareFriendReferral';

const {ADMIN, HELP_CENTER, PROFILE, RESPONSIBLE_GAMING, WALLET} = NAVIGATION_SCREENS;

const offersPhone = Product.select({default: true, sports_tessel: false});
const hasDiscord = Product.select({default: false, zarn_dfs: true});

const isFilled = (record?: object | null) => Boolean(record && Object.keys(record).length);

/** Everything that a player can do from the profile; `componentId` is the screen whose stack takes new ones. */
export function useProfileMenu(componentId: string): ListSection[] {
  const icon = {width: scaledWidth(24), color: menuIconColor};
  const configService = useConfigService();
  const {push} = useNavigation(componentId);
  const {shareFriendReferral, isReferLinkLoading} = useShareFriendReferral();
  const {appStoreReviewEnabled, reviewApp} = useReviewApp();
  const {handleNotificationSettingsTap} = useNotificationSettings();
  const {logOut} = useLogOut();
  const isAdmin = useIsAdmin();
  const profile = useReduxSelector(selectUserProfile);
  const funds = useReduxSelector(selectLoadedBalances);

  const discord = configService.getUrl(ContentTypes.DISCORD);
  const faq = configService.getUrl(ContentTypes.FAQ);
  const goTo = (screen: ScreenLayout) => () => void push(screen);
  const open = (modal: ModalScreen) => () => openModalV2(modal);

  const operators: ListSection = {
    key: 'adminButtons',
    data: [
      {
        key: 'adminLobby',
        text: t('profile.menu.admin'),
        icon: <PlusIcon {...icon} />,
        onPress: goTo({name: ADMIN.DASHBOARD, options: adminDashboardOptions({title: 'Admin Dashboard'})}),
      },
    ],
  };

  const everybody: ListSection[] = [
    {
      key: 'contact',
      data: [
        {
          key: 'invite',
          text: t('profile.menu.invite'),
          icon: <InviteFriends {...icon} />,
          disabled: isReferLinkLoading,
          onPress: shareFriendReferral,
        },
        {
          key: 'rate',
          text: t('profile.menu.rate'),
          icon: (
            <View style={styles.rateIcon}>
              <RateApp {...icon} />
            </View>
          ),
          rightIcon: 'external',
          hidden: !appStoreReviewEnabled,
          onPress: () => reviewApp({inAppReview: false}),
        },
        {
          key: 'addEmail',
          text: t('profile.menu.addEmail'),
          icon: <EmailIcon {...icon} />,
          hidden: !profile || isFilled(profile.email),
          onPress: open({screen: PROFILE.ADD_EMAIL}),
        },
        {
          key: 'addPhone',
          text: t('profile.menu.addPhone'),
          icon: <PhoneIcon {...icon} width={scaledWidth(14)} />,
          hidden: !profile || !offersPhone || isFilled(profile.phone),
          onPress: open({screen: PROFILE.ADD_PHONE_NUMBER}),
        },
        {
          key: 'notifications',
          text: t('profile.menu.notifications'),
          icon: <Notification {...icon} />,
          onPress: handleNotificationSettingsTap,
        },
      ],
    },
    {
      key: 'user',
      data: [
        {
          key: 'withdraw',
          text: t('profile.menu.withdraw'),
          icon: <Withdraw {...icon} />,
          disabled: !funds?.withdrawableBalance || funds.withdrawableBalance <= 0,
          onPress: goTo({name: WALLET.WITHDRAWALS}),
        },
        {
          key: 'discord',
          text: t('profile.menu.discord'),
          icon: <Discord {...icon} />,
          rightIcon: 'external',
          hidden: !hasDiscord,
          disabled: !discord,
          onPress: () => discord && openExternalUrl(discord),
        },
      ],
    },
    {
      key: 'support',
      data: [
        {
          key: 'faq',
          text: t('profile.menu.faq'),
          icon: <Information {...icon} />,
          disabled: !faq,
          onPress: () => faq && openWebView({source: faq}),
        },
        {
          key: 'contactCustomerSupport',
          text: t('helpCenter.menu.contact'),
          icon: <CommentIcon {...icon} />,
          onPress: open({screen: HELP_CENTER.CONTACT_SUPPORT}),
        },
      ],
    },
    {
      key: 'service',
      data: [
        {
          key: 'transactions',
          text: t('profile.menu.transactions'),
          icon: <History {...icon} />,
          onPress: goTo({name: WALLET.TRANSACTION_HISTORY}),
        },
        {
          key: 'more',
          text: t('profile.menu.more'),
          icon: <Help {...icon} />,
          onPress: goTo({name: HELP_CENTER.HOME}),
        },
        {
          key: 'responsible',
          text: t('profile.menu.responsible'),
          icon: <ResponsibleGamingLogo {...icon} />,
          onPress: goTo({name: RESPONSIBLE_GAMING.HOME}),
        },
      ],
    },
    {
      key: 'auth',
      data: [
        {
          key: 'logout',
          text: t('profile.menu.logout'),
          icon: <Logout {...icon} />,
          rightIcon: 'none',
          onPress: logOut,
        },
      ],
    },
  ];

  return isAdmin ? [operators, ...everybody] : everybody;
}
