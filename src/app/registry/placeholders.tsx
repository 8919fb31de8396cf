import type Decimal from 'decimal.js';
import type {ComponentType, ReactNode} from 'react';
import {View} from 'react-native';

import type {DepositResult} from '@/app/navigation';
import {ModalHeader} from '@/components/modalHeader/ModalHeader';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {UnAuthedOnboardingButtons} from '@/components/signedOut/UnAuthedOnboardingButtons';
import {Text} from '@/components/Text';
import type {EntryViewTypes} from '@/constants/application';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {usePlace} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {DepositFailure, NewCardDeposit} from '@/screens/wallet/deposits/types';
import type {WithdrawalInputs} from '@/screens/wallet/withdrawals/types';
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
  WALLET.DEPOSIT_FUNDS,
  WALLET.DEPOSIT_CTA,
  WALLET.WITHDRAW_MODAL_MONEYLINE,
  WALLET.ADD_NEW_CARD,
  LOYALTY.LEVEL_TAKEOVER,
  WHEELS.REVIEW_ENTRY,
  WHEELS.WHEEL_SPIN_PAGE,
  ENTRIES.MODAL,
  ENTRIES.LEADERBOARD_SCORE_GROUP,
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

/** What some of them are given already; a screen that is built says so itself, by its props. */
type PlannedProps = {
  [WALLET.DEPOSIT_FUNDS]: {
    /** Cents, selected in advance. */
    customAmountOverride?: Decimal;
    onSuccess?: (result: DepositResult) => void;
    onError?: (error: unknown) => void;
  };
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
  [WALLET.WITHDRAW_MODAL_MONEYLINE]: WithdrawalInputs & {method: string; smartToken?: string};
  [ONBOARDING.WELCOME_MODAL]: {contestId?: string};
  [WHEELS.REVIEW_ENTRY]: PaidEntry;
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

const otherTabs = [COMMUNITY.HOME] as const;

const draw = (names: readonly string[], Component: (props: ScreenProps & {name: string}) => ReactNode) =>
  names.map(name => [name, () => (props: ScreenProps) => <Component {...props} name={name} />]);

export const placeholders: {[name: string]: () => ComponentType<ScreenProps>} = {
  ...Object.fromEntries(draw(otherTabs, TabPlaceholder)),
  ...Object.fromEntries(draw(names, ScreenPlaceholder)),
};
