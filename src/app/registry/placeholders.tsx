import type Decimal from 'decimal.js';
import type {ComponentType, ReactNode} from 'react';
import {View} from 'react-native';

import {ModalHeader} from '@/components/modalHeader/ModalHeader';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {UnAuthedOnboardingButtons} from '@/components/signedOut/UnAuthedOnboardingButtons';
import {Text} from '@/components/Text';
import type {EntryViewTypes} from '@/constants/application';
import type {PayPalErrors} from '@/constants/payments';
import type {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {usePlace} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {BankMethod, DepositFailure, NewCardDeposit} from '@/screens/wallet/deposits/types';
import type {ContestEntry, LevelInfo, MarketingPopup} from '@/services/records';
import type {ContestScope} from '@/store/contests';
import type {OperationError} from '@/utils/errors';

import {themedStyles} from './placeholders.styles';

const {
  ADMIN,
  COMMUNITY,
  ENTRIES,
  FTP,
  GAME_SCORE,
  GENERAL,
  LOYALTY,
  MULTI_SPORT,
  ONBOARDING,
  PROMOS,
  RESPONSIBLE_GAMING,
  SQUAD,
  WALLET,
  WHEELS,
} = NAVIGATION_SCREENS;

/**
 * What is still to be built. Each entry shows its own name, so that every route can be opened already. Whoever builds
 * one takes it away here.
 */
const names = [
  GENERAL.MARKETING_MODAL,
  ONBOARDING.WELCOME_MODAL,
  WALLET.PAYPAL,
  WALLET.WITHDRAWALS,
  WALLET.INTERCHECKS_WITHDRAWALS,
  WALLET.WITHDRAWAL_PAYPAL,
  WALLET.WITHDRAWAL_REFUNDS,
  WALLET.DEPOSIT_CTA,
  WALLET.DEPOSIT_MODAL_MONEYLINE,
  WALLET.WITHDRAW_MODAL_MONEYLINE,
  WALLET.PAYMENT_PROCESSING,
  WALLET.ADD_NEW_CARD,
  WALLET.TIMEFRAME,
  WALLET.PAYSAFE_WITHDRAWAL,
  RESPONSIBLE_GAMING.HOME,
  RESPONSIBLE_GAMING.RESPONSIBLE_GAMING_INFO,
  RESPONSIBLE_GAMING.CONFIRM_EXCLUSION,
  PROMOS.PROMO_OVERLAY,
  PROMOS.PROMO_DRAWER,
  PROMOS.PROMO_EXPLAINER_OVERLAY,
  LOYALTY.LEVEL_TAKEOVER,
  WHEELS.FTUE_MODAL,
  WHEELS.HOW_TO_PLAY,
  WHEELS.REVIEW_ENTRY,
  WHEELS.WHEEL_SPIN_PAGE,
  ENTRIES.MODAL,
  ENTRIES.LEADERBOARD_SCORE_GROUP,
  SQUAD.CONTEST,
  SQUAD.SQUAD_HTP,
  SQUAD.SQUAD_FTUE,
  SQUAD.REVIEW_ENTRY,
  GAME_SCORE.CONTEST,
  MULTI_SPORT.CONTEST,
  FTP.HOW_TO_PLAY,
  ADMIN.DASHBOARD,
  ADMIN.USER_SELECTION,
  ADMIN.LOBBY_HEROES,
  ADMIN.CONTEST,
  ADMIN.SPORTSBOOK_TASKS,
  ADMIN.QUESTION_VERIFICATION,
  ADMIN.MULTILINE_VERIFICATION,
  ADMIN.NOT_SUPPORTED,
] as const;

const topBarNames = [WHEELS.WHIRLO_LOGO, SQUAD.TREKLINE_LOGO] as const;

/** What some of them are given already; a screen that is built says so itself, by its props. */
type PlannedProps = {
  [WALLET.ADD_NEW_CARD]: {
    /** In cents. */
    depositAmount: Decimal;
    /** The key of the provider's card fields, and its environment. */
    paySafeToken?: string;
    paySafeEnv?: string;
    acceptedPaymentCardTypes: string[];
    cardCategory: 'credit_card' | 'debit_card';
    handleError: (failure?: DepositFailure) => void;
    /** Goes on in the deposit screen; this one may close. */
    checkLocationAndSubmitDeposit: (payment: NewCardDeposit) => void;
  };
  [WALLET.PAYPAL]: {
    paypalAuthURI: string;
    successURL: string;
    cancelURL: string;
    onSuccess: (approval: {orderId: string}) => void;
    /** Also after the other two, whenever the page closes. */
    onCancel: () => void;
    onError: (error: {errorCode: PayPalErrors}) => void;
  };
  [WALLET.DEPOSIT_MODAL_MONEYLINE]: {
    method: BankMethod;
    /** The provider's page for this order. */
    html: string;
    onSuccess: (paymentIdentifier: string) => void;
    /** Also after the other two, whenever the page closes. */
    onCancel: () => void;
    onError: () => void;
  };
  [RESPONSIBLE_GAMING.HOME]: {isModal?: boolean};
  [WHEELS.FTUE_MODAL]: {contestId: string};
  [ONBOARDING.WELCOME_MODAL]: {contestId?: string};
  [WHEELS.REVIEW_ENTRY]: PaidEntry;
  [WHEELS.HOW_TO_PLAY]: {contestId: string; showRules?: boolean; contestRenderType?: ContestRenderTypes};
  [SQUAD.CONTEST]: {
    contestId: string;
    questionStatuses?: string[];
    adminPreview?: boolean;
    title?: string;
    league?: string;
    statistic?: string;
  };
  [GAME_SCORE.CONTEST]: FreeContest;
  [MULTI_SPORT.CONTEST]: FreeContest;
  [ENTRIES.MODAL]: {
    contestId: string;
    entryId: string;
    user?: ContestEntry['user'] | string | null;
    /** As the list has it that it is opened from. */
    overrideEntry?: ContestEntry;
    forHistory?: boolean;
    view?: EntryViewTypes;
  };
  [LOYALTY.LEVEL_TAKEOVER]: LevelInfo;
  [GENERAL.MARKETING_MODAL]: Pick<MarketingPopup, 'title' | 'body' | 'buttonCopy' | 'analyticsTag'> & {
    imageSrc?: string;
    aspectRatio?: number;
  };
};
/** With why there are no prizes to show. */
type PaidEntry = ContestScope & {error?: OperationError};
type FreeContest = {contestId: string; title?: string; questionStatuses?: string[]};

type Planned<Name extends string> = {
  [Each in Name]: Each extends keyof PlannedProps ? PlannedProps[Each] : ScreenProps;
};
export type PlannedScreens = Planned<(typeof names)[number] | (typeof otherTabs)[number]>;
export type PlannedTopBar = Planned<(typeof topBarNames)[number]>;

const {styles} = themedStyles;

const Placeholder = ({name}: {name: string}) => (
  <View style={styles.container}>
    <Text style={styles.name}>{name}</Text>
  </View>
);

/** What covers others can be closed again. */
function ScreenPlaceholder({name, componentId, instanceId}: ScreenProps & {name: string}) {
  const place = usePlace(instanceId);
  return (
    <View style={styles.screen}>
      {place === 'modal' && <ModalHeader componentId={componentId} />}
      {place === 'overlay' && <ModalHeader componentId={instanceId} isOverlay />}
      <Placeholder name={name} />
    </View>
  );
}

type TabProps = {componentId: string; name: string};

/** The first screens of the tabs lead players to their account and money already, and visitors in. */
const TabPlaceholder = ({componentId, name}: TabProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <UnAuthedOnboardingButtons />
    <Placeholder name={name} />
  </NavigationHeader>
);

const otherTabs = [COMMUNITY.HOME, PROMOS.HOME] as const;

const draw = (names: readonly string[], Component: (props: ScreenProps & {name: string}) => ReactNode) =>
  names.map(name => [name, () => (props: ScreenProps) => <Component {...props} name={name} />]);

export const placeholders: {[name: string]: () => ComponentType<ScreenProps>} = {
  ...Object.fromEntries(draw(otherTabs, TabPlaceholder)),
  ...Object.fromEntries(draw(names, ScreenPlaceholder)),
  ...Object.fromEntries(draw(topBarNames, Placeholder)),
};
