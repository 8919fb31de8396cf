/*
 * Builds the sections of the profile menu as plain data: translated text, an icon, a press handler
 * and flags for each row. State from the store, the remote config and other hooks is read on each
 * render and turned into `hidden` and `disabled` flags. Hidden rows aren't filtered out here, so
 * whatever displays the list has to honour the flags. Press handlers push a screen onto the stack
 * of `componentId`, open a modal or a web page, or call a function from one of the other hooks.
 */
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
} from '@/navigation';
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

/**
 * Evaluated once when the module loads, so both depend on the edition and not on the player.
 * `default` covers the editions that aren't named.
 */
const hasPhoneOption = Product.select({default: true, sports_tessel: false});
const hasDiscordOption = Product.select({default: false, zarn_dfs: true});

/**
 * Counts keys and ignores their values: null, undefined and `{}` give false, but `{address: null}`
 * gives true.
 */
const hasValues = (record?: object | null) => Boolean(record && Object.keys(record).length);

/**
 * Each call builds new arrays, icons and handlers, so don't rely on the identity of the result.
 */
export function useProfileMenu(componentId: string): ListSection[] {
  // Spread into every icon. A prop written after the spread wins, which is how the phone icon gets
  // a base width of 14 instead of 24.
  const iconProps = {width: scaledWidth(24), color: menuIconColor};
  const configService = useConfigService();
  const {push} = useNavigation(componentId);
  const {shareFriendReferral, isReferLinkLoading} = useShareFriendReferral();
  const {appStoreReviewEnabled, reviewApp} = useReviewApp();
  const {handleNotificationSettingsTap} = useNotificationSettings();
  const {logOut} = useLogOut();
  const isAdmin = useIsAdmin();
  const profile = useReduxSelector(selectUserProfile);
  // The withdraw row is disabled while there are no balances, and also at a balance of 0 or less.
  // A balance of 0.01 enables it.
  const balances = useReduxSelector(selectLoadedBalances);

  // If one of these URLs is missing, its row is disabled, not hidden.
  const discordUrl = configService.getUrl(ContentTypes.DISCORD);
  const faqUrl = configService.getUrl(ContentTypes.FAQ);

  // Built for every player, but returned only to admins at the end of the hook.
  const adminSection: ListSection = {
    key: 'adminButtons',
    data: [
      {
        key: 'adminLobby',
        text: t('profile.menu.admin'),
        icon: <PlusIcon {...iconProps} />,
        // `void` discards the result of `push`, so the handler itself returns nothing.
        onPress: () =>
          void push({name: ADMIN.DASHBOARD, options: adminDashboardOptions({title: 'Admin Dashboard'})}),
      },
    ],
  };

  // The order of this array is the order of the returned sections and rows.
  const playerSections: ListSection[] = [
    {
      key: 'contact',
      data: [
        {
          key: 'invite',
          text: t('profile.menu.invite'),
          icon: <InviteFriends {...iconProps} />,
          disabled: isReferLinkLoading,
          onPress: shareFriendReferral,
        },
        {
          key: 'rate',
          text: t('profile.menu.rate'),
          icon: (
            <View style={styles.rateIcon}>
              <RateApp {...iconProps} />
            </View>
          ),
          rightIcon: 'external',
          hidden: !appStoreReviewEnabled,
          // A tap prefers the store page to the in-app prompt. `reviewApp` also records the tap as
          // a request, which postpones the next automatic prompt.
          onPress: () => reviewApp({inAppReview: false}),
        },
        {
          key: 'addEmail',
          text: t('profile.menu.addEmail'),
          icon: <EmailIcon {...iconProps} />,
          hidden: !profile || hasValues(profile.email),
          // The row is hidden until a profile exists, because before that it's unknown whether the
          // player already has an email address.
          onPress: () => openModalV2({screen: PROFILE.ADD_EMAIL}),
        },
        {
          key: 'addPhone',
          text: t('profile.menu.addPhone'),
          icon: <PhoneIcon {...iconProps} width={scaledWidth(14)} />,
          hidden: !profile || !hasPhoneOption || hasValues(profile.phone),
          // Shown only if the profile exists, the edition offers the phone option, and `phone` has
          // no keys.
          onPress: () => openModalV2({screen: PROFILE.ADD_PHONE_NUMBER}),
        },
        {
          key: 'notifications',
          text: t('profile.menu.notifications'),
          icon: <Notification {...iconProps} />,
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
          icon: <Withdraw {...iconProps} />,
          disabled: !balances?.withdrawableBalance || balances.withdrawableBalance <= 0,
          onPress: () => void push({name: WALLET.WITHDRAWALS}),
        },
        {
          key: 'discord',
          text: t('profile.menu.discord'),
          icon: <Discord {...iconProps} />,
          rightIcon: 'external',
          hidden: !hasDiscordOption,
          disabled: !discordUrl,
          // The check repeats the `disabled` condition, so the handler does nothing without a URL
          // even if it gets called.
          onPress: () => {
            if (discordUrl) openExternalUrl(discordUrl);
          },
        },
      ],
    },
    {
      key: 'support',
      data: [
        {
          key: 'faq',
          text: t('profile.menu.faq'),
          icon: <Information {...iconProps} />,
          disabled: !faqUrl,
          // Opens through `openWebView`, whereas the Discord row uses `openExternalUrl` and
          // carries the external icon.
          onPress: () => {
            if (faqUrl) openWebView({source: faqUrl});
          },
        },
        {
          key: 'contactCustomerSupport',
          text: t('helpCenter.menu.contact'),
          icon: <CommentIcon {...iconProps} />,
          onPress: () => openModalV2({screen: HELP_CENTER.CONTACT_SUPPORT}),
        },
      ],
    },
    {
      key: 'service',
      data: [
        {
          key: 'transactions',
          text: t('profile.menu.transactions'),
          icon: <History {...iconProps} />,
          onPress: () => void push({name: WALLET.TRANSACTION_HISTORY}),
        },
        {
          key: 'more',
          text: t('profile.menu.more'),
          icon: <Help {...iconProps} />,
          onPress: () => void push({name: HELP_CENTER.HOME}),
        },
        {
          key: 'responsible',
          text: t('profile.menu.responsible'),
          icon: <ResponsibleGamingLogo {...iconProps} />,
          onPress: () => void push({name: RESPONSIBLE_GAMING.HOME}),
        },
      ],
    },
    {
      key: 'auth',
      data: [
        {
          key: 'logout',
          text: t('profile.menu.logout'),
          icon: <Logout {...iconProps} />,
          rightIcon: 'none',
          onPress: logOut,
        },
      ],
    },
  ];

  // The admin section comes first, ahead of the sections that everybody gets.
  return isAdmin ? [adminSection, ...playerSections] : playerSections;
}
