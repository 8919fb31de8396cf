/*
 * Maps the names of the app's screens and top bar components to functions that return them, and
 * registers those names with `navigation`. Two tables hold the entries. `registeredComponents`
 * merges them for lookups by plain string, while types derived from the separate tables check
 * names and props at compile time. `registerNavigationScreens` gives `navigation` one callback per
 * name; the callback loads the component and passes it to `wrapComponents`, which adds the error
 * boundary and the providers. Importing the module registers nothing, so that function has to run
 * before a screen is opened by name.
 */
import {ConfigError} from '@/main/startup/ConfigError';
import {ForceAppUpdate} from '@/main/startup/ForceAppUpdate';
import {Main} from '@/main/startup/Main';
import {CloseModalButton} from '@/components';
import {PressableIconButton} from '@/components/buttons/PressableIconButton';
import {ModalOverlay} from '@/components/drawer/ModalOverlay';
import {NagAlert} from '@/components/nagAlert/NagAlert';
import {Popup} from '@/components/popup/Popup';
import {TopBarText} from '@/components/TopBarText';
import {GenericWebView} from '@/components/webView/GenericWebView';
import {NAVIGATION_SCREENS as SCREENS} from '@/constants/screens';
import {ZarnLogo} from '@/icons';
import {navigation} from '@/platform/navigation';
import {AboutZarn} from '@/screens/accounts/help/AboutZarn';
import {ContactSupport} from '@/screens/accounts/help/ContactSupport';
import {HelpCenter} from '@/screens/accounts/help/HelpCenter';
import {PushNotificationsRequestModal} from '@/screens/accounts/help/PushNotificationsRequestModal';
import {AddEmail} from '@/screens/accounts/onboarding/AddEmail';
import {ForgotPassword} from '@/screens/accounts/onboarding/ForgotPassword';
import {LogIn} from '@/screens/accounts/onboarding/LogIn';
import {OnboardingHome} from '@/screens/accounts/onboarding/OnboardingHome';
import {ResetPassword} from '@/screens/accounts/onboarding/ResetPassword';
import {Username} from '@/screens/accounts/onboarding/Username';
import {VerifyPhoneCode} from '@/screens/accounts/onboarding/VerifyPhoneCode';
import {AddEmail as AddEmailToProfile} from '@/screens/accounts/profile/AddEmail';
import {AddPhoneNumber} from '@/screens/accounts/profile/AddPhoneNumber';
import {EditUsername} from '@/screens/accounts/profile/EditUsername';
import {Profile} from '@/screens/accounts/profile/Profile';
import {Community} from '@/screens/community/Community';
import {CancelVerificationConfirmationButton} from '@/screens/compliance/identity/CancelVerificationConfirmationButton';
import {PhotoIdentificationUploadModal} from '@/screens/compliance/identity/PhotoIdentificationUploadModal';
import {VerifyIdentity} from '@/screens/compliance/identity/VerifyIdentity';
import {
  LocationDenied,
  SquadLocationDenied,
  WheelsDenied,
} from '@/screens/compliance/location/locationDeniedScreens';
import {LocationAccessDenied} from '@/screens/compliance/location/LocationAccessDenied';
import {LocationRequired} from '@/screens/compliance/location/LocationRequired';
import {ConfirmExclusion} from '@/screens/compliance/responsibleGaming/ConfirmExclusion';
import {ResponsibleGaming} from '@/screens/compliance/responsibleGaming/ResponsibleGaming';
import {ResponsibleGamingInfo} from '@/screens/compliance/responsibleGaming/ResponsibleGamingInfo';
import {EntryModal} from '@/screens/entries/details/EntryModal';
import {LeaderboardScoreGroup} from '@/screens/entries/details/LeaderboardScoreGroup';
import {MyContests} from '@/screens/entries/MyContests';
import {UserEntries} from '@/screens/entries/UserEntries';
import {GameScoreContest} from '@/screens/freeGames/gameScore/GameScoreContest';
import {MultiSportContest} from '@/screens/freeGames/multiSport/MultiSportContest';
import {PickEmHowToPlay} from '@/screens/freeGames/PickEmHowToPlay';
import {Lobby} from '@/screens/lobby/Lobby';
import {DepositCTAModal} from '@/screens/lobby/popups/DepositCTAModal';
import {MarketingModal} from '@/screens/lobby/popups/MarketingModal';
import {WelcomeModal} from '@/screens/lobby/popups/WelcomeModal';
import {LevelTakeover} from '@/screens/loyalty/LevelTakeover';
import {AdminDashboard} from '@/screens/admin/dashboards/AdminDashboard';
import {ContestDashboard} from '@/screens/admin/dashboards/ContestDashboard';
import {NotSupported} from '@/screens/admin/NotSupported';
import {LobbyHeroes} from '@/screens/admin/search/LobbyHeroes';
import {UserDashboard} from '@/screens/admin/search/UserDashboard';
import {SportsbookRefreshTasks} from '@/screens/admin/sportsbook/SportsbookRefreshTasks';
import {MultiLineVerification} from '@/screens/admin/verification/MultiLineVerification';
import {QuestionVerification} from '@/screens/admin/verification/QuestionVerification';
import {MultiLineContest} from '@/screens/pickem/contest/MultiLineContest';
import {PickEmLobby} from '@/screens/pickem/contest/PickEmLobby';
import {WheelsMultiLineContest} from '@/screens/pickem/contest/WheelsMultiLineContest';
import {MultiLineFtueModal} from '@/screens/pickem/guides/MultiLineFtueModal';
import {MultiLineRulesModal} from '@/screens/pickem/guides/MultiLineRulesModal';
import {PickEmPrimer} from '@/screens/pickem/guides/PickEmPrimer';
import {PickEmContest, WheelsPickSelection} from '@/screens/pickem/guides/RulesOnlyContests';
import {MultiLineProjectionsOverlay} from '@/screens/pickem/projections/MultiLineProjectionsOverlay';
import {MultiLineReviewEntry} from '@/screens/pickem/review/MultiLineReviewEntry';
import {PromoDrawer} from '@/screens/promotions/PromoDrawer';
import {PromoExplainerOverlay} from '@/screens/promotions/PromoExplainerOverlay';
import {PromoLobby} from '@/screens/promotions/PromoLobby';
import {PromoOverlay} from '@/screens/promotions/PromoOverlay';
import {SquadContest} from '@/screens/squad/contest/SquadContest';
import {SquadFTUE} from '@/screens/squad/guides/SquadFTUE';
import {SquadHTP} from '@/screens/squad/guides/SquadHTP';
import {SquadLogo} from '@/screens/squad/guides/SquadLogo';
import {SquadReviewEntry} from '@/screens/squad/review/SquadReviewEntry';
import {DepositFunds} from '@/screens/wallet/deposits/DepositFunds';
import {AddNewCard} from '@/screens/wallet/providers/AddNewCard';
import {DepositModalMoneyline} from '@/screens/wallet/providers/DepositModalMoneyline';
import {PaymentProcessing} from '@/screens/wallet/providers/PaymentProcessing';
import {PayPal} from '@/screens/wallet/providers/PayPal';
import {TransactionHistory} from '@/screens/wallet/transactions/TransactionHistory';
import {ConfirmWithdrawal} from '@/screens/wallet/withdrawals/ConfirmWithdrawal';
import {InterchecksWithdrawal} from '@/screens/wallet/withdrawals/InterchecksWithdrawal';
import {MoneylineWithdrawal} from '@/screens/wallet/withdrawals/MoneylineWithdrawal';
import {PaypalWithdrawal} from '@/screens/wallet/withdrawals/PaypalWithdrawal';
import {PaysafeWithdrawal} from '@/screens/wallet/withdrawals/PaysafeWithdrawal';
import {TimeframeModal} from '@/screens/wallet/withdrawals/TimeframeModal';
import {WithdrawFunds} from '@/screens/wallet/withdrawals/WithdrawFunds';
import {HowToPlayWheels} from '@/screens/wheel/guides/HowToPlayWheels';
import {WheelsFTUEModal} from '@/screens/wheel/guides/WheelsFTUEModal';
import {WhirloLogo} from '@/screens/wheel/guides/WhirloLogo';
import {WheelsReviewEntry} from '@/screens/wheel/review/WheelsReviewEntry';
import {WheelSpin} from '@/screens/wheel/spin/WheelSpin';

import {wrapComponents, type Wrappable} from './wrapComponents';

// Add new screens and top bar components here. Wrap them in functions so that Metro's `inlineRequires` option loads
// their modules only when they're first displayed.
const topBarComponents = {
  // The wrapper isn't told which table an entry comes from. Unless the gesture root is disabled,
  // `wrapComponents` picks the style by `instanceId`: a component that receives one gets `flex:
  // 1`, and one without gets `flexShrink: 1`.
  [SCREENS.GENERAL.ZARN_LOGO]: () => ZarnLogo,
  [SCREENS.GENERAL.ICON_BUTTON]: () => PressableIconButton,
  [SCREENS.GENERAL.CLOSE_MODAL]: () => CloseModalButton,
  [SCREENS.ONBOARDING.TOP_BAR_TEXT]: () => TopBarText,
  [SCREENS.SQUAD.TREKLINE_LOGO]: () => SquadLogo,
  [SCREENS.VERIFY_IDENTITY.CANCEL_VERIFICATION_CONFIRMATION_BUTTON]: () =>
    CancelVerificationConfirmationButton,
  [SCREENS.WHEELS.WHIRLO_LOGO]: () => WhirloLogo,
};

/**
 * Each function must return the component itself, not an inline wrapper around it, because
 * `wrapComponents` reads the static properties `options` and `DisableGestureHandler` from the
 * returned value. A wrapper that doesn't copy them would drop the screen's navigation options and
 * bring back the full-screen gesture root.
 */
const screens = {
  // The startup screens go through the same wrapper as the others, so the effects in `Main` run
  // inside the store, persistence and services providers. Once startup is done, `Main` renders
  // nothing and opens the lobby or the onboarding screen.
  [SCREENS.MAIN]: () => Main,
  [SCREENS.CONFIG_ERROR]: () => ConfigError,
  [SCREENS.FORCE_UPDATE]: () => ForceAppUpdate,

  [SCREENS.GENERAL.MARKETING_MODAL]: () => MarketingModal,
  [SCREENS.GENERAL.MODAL_OVERLAY]: () => ModalOverlay,
  [SCREENS.GENERAL.NAG_ALERT]: () => NagAlert,
  [SCREENS.GENERAL.POPUP]: () => Popup,
  [SCREENS.GENERAL.WEBVIEW]: () => GenericWebView,

  // Two modules export an `AddEmail`. This one comes from the onboarding folder; the other is
  // imported as `AddEmailToProfile` and registered under `PROFILE.ADD_EMAIL`.
  [SCREENS.ONBOARDING.ADD_EMAIL]: () => AddEmail,
  [SCREENS.ONBOARDING.FORGOT_PASSWORD]: () => ForgotPassword,
  [SCREENS.ONBOARDING.HOME]: () => OnboardingHome,
  [SCREENS.ONBOARDING.LOGIN]: () => LogIn,
  [SCREENS.ONBOARDING.RESET_PASSWORD]: () => ResetPassword,
  [SCREENS.ONBOARDING.USERNAME]: () => Username,
  [SCREENS.ONBOARDING.VERIFY_PHONE_CODE]: () => VerifyPhoneCode,
  [SCREENS.ONBOARDING.WELCOME_MODAL]: () => WelcomeModal,

  [SCREENS.PROFILE.ADD_EMAIL]: () => AddEmailToProfile,
  [SCREENS.PROFILE.ADD_PHONE_NUMBER]: () => AddPhoneNumber,
  [SCREENS.PROFILE.EDIT_USERNAME]: () => EditUsername,
  [SCREENS.PROFILE.HOME]: () => Profile,
  [SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION]: () => PushNotificationsRequestModal,

  [SCREENS.HELP_CENTER.ABOUT_ZARN]: () => AboutZarn,
  [SCREENS.HELP_CENTER.CONTACT_SUPPORT]: () => ContactSupport,
  [SCREENS.HELP_CENTER.HOME]: () => HelpCenter,

  [SCREENS.VERIFY_IDENTITY.HOME]: () => VerifyIdentity,
  [SCREENS.VERIFY_IDENTITY.PHOTO_IDENTIFICATION_UPLOAD]: () => PhotoIdentificationUploadModal,

  [SCREENS.LOCATION.LOCATION_ACCESS_DENIED]: () => LocationAccessDenied,
  // `LocationDenied`, `SquadLocationDenied` and `WheelsDenied` share one module, so displaying the
  // first of them loads the code of all three.
  [SCREENS.LOCATION.LOCATION_DENIED]: () => LocationDenied,
  [SCREENS.LOCATION.LOCATION_NEEDED]: () => LocationRequired,
  [SCREENS.LOCATION.SQUAD_DENIED]: () => SquadLocationDenied,
  [SCREENS.LOCATION.WHEELS_DENIED]: () => WheelsDenied,

  [SCREENS.RESPONSIBLE_GAMING.CONFIRM_EXCLUSION]: () => ConfirmExclusion,
  [SCREENS.RESPONSIBLE_GAMING.HOME]: () => ResponsibleGaming,
  [SCREENS.RESPONSIBLE_GAMING.RESPONSIBLE_GAMING_INFO]: () => ResponsibleGamingInfo,

  [SCREENS.LOBBY.HOME]: () => Lobby,
  [SCREENS.LOBBY.PICK_EM]: () => PickEmLobby,

  // Comes from `RulesOnlyContests`, which also supplies `WheelsPickSelection` for
  // `WHEELS.PICK_SELECTION`. The entries `MULTI_LINE.MULTI_LINE_CONTEST` and
  // `WHEELS.MULTI_LINE_PICK_SELECTION` use components from other modules.
  [SCREENS.PICK_SELECTION.PICK_EM]: () => PickEmContest,
  [SCREENS.PICK_SELECTION.PICK_EM_PRIMER]: () => PickEmPrimer,

  [SCREENS.MULTI_LINE.FTUE]: () => MultiLineFtueModal,
  [SCREENS.MULTI_LINE.MULTI_LINE_CONTEST]: () => MultiLineContest,
  [SCREENS.MULTI_LINE.PROJECTIONS_OVERLAY]: () => MultiLineProjectionsOverlay,
  [SCREENS.MULTI_LINE.REVIEW_ENTRY]: () => MultiLineReviewEntry,
  [SCREENS.MULTI_LINE.RULES]: () => MultiLineRulesModal,

  [SCREENS.WHEELS.FTUE_MODAL]: () => WheelsFTUEModal,
  [SCREENS.WHEELS.HOW_TO_PLAY]: () => HowToPlayWheels,
  [SCREENS.WHEELS.MULTI_LINE_PICK_SELECTION]: () => WheelsMultiLineContest,
  [SCREENS.WHEELS.PICK_SELECTION]: () => WheelsPickSelection,
  [SCREENS.WHEELS.REVIEW_ENTRY]: () => WheelsReviewEntry,
  [SCREENS.WHEELS.WHEEL_SPIN_PAGE]: () => WheelSpin,

  [SCREENS.SQUAD.CONTEST]: () => SquadContest,
  [SCREENS.SQUAD.REVIEW_ENTRY]: () => SquadReviewEntry,
  [SCREENS.SQUAD.SQUAD_FTUE]: () => SquadFTUE,
  [SCREENS.SQUAD.SQUAD_HTP]: () => SquadHTP,

  [SCREENS.FTP.HOW_TO_PLAY]: () => PickEmHowToPlay,
  [SCREENS.GAME_SCORE.CONTEST]: () => GameScoreContest,
  [SCREENS.MULTI_SPORT.CONTEST]: () => MultiSportContest,

  [SCREENS.ENTRIES.LEADERBOARD_SCORE_GROUP]: () => LeaderboardScoreGroup,
  [SCREENS.ENTRIES.MODAL]: () => EntryModal,
  [SCREENS.MY_CONTESTS.HOME]: () => MyContests,
  [SCREENS.MY_CONTESTS.OTHER_USER]: () => UserEntries,

  [SCREENS.COMMUNITY.HOME]: () => Community,

  [SCREENS.LOYALTY.LEVEL_TAKEOVER]: () => LevelTakeover,

  [SCREENS.PROMOS.HOME]: () => PromoLobby,
  [SCREENS.PROMOS.PROMO_DRAWER]: () => PromoDrawer,
  [SCREENS.PROMOS.PROMO_EXPLAINER_OVERLAY]: () => PromoExplainerOverlay,
  [SCREENS.PROMOS.PROMO_OVERLAY]: () => PromoOverlay,

  [SCREENS.WALLET.DEPOSIT_FUNDS]: () => DepositFunds,
  [SCREENS.WALLET.ADD_NEW_CARD]: () => AddNewCard,
  [SCREENS.WALLET.DEPOSIT_MODAL_MONEYLINE]: () => DepositModalMoneyline,
  [SCREENS.WALLET.PAYMENT_PROCESSING]: () => PaymentProcessing,
  [SCREENS.WALLET.PAYPAL]: () => PayPal,
  [SCREENS.WALLET.DEPOSIT_CTA]: () => DepositCTAModal,
  [SCREENS.WALLET.TRANSACTION_HISTORY]: () => TransactionHistory,
  [SCREENS.WALLET.WITHDRAWALS]: () => WithdrawFunds,
  [SCREENS.WALLET.INTERCHECKS_WITHDRAWALS]: () => InterchecksWithdrawal,
  [SCREENS.WALLET.WITHDRAW_MODAL_MONEYLINE]: () => MoneylineWithdrawal,
  [SCREENS.WALLET.WITHDRAWAL_PAYPAL]: () => PaypalWithdrawal,
  [SCREENS.WALLET.PAYSAFE_WITHDRAWAL]: () => PaysafeWithdrawal,
  // Keys and component names don't always correspond: `WITHDRAWAL_REFUNDS` opens
  // `ConfirmWithdrawal`, while `WITHDRAWALS` opens `WithdrawFunds`. Check this table before
  // renaming either side.
  [SCREENS.WALLET.WITHDRAWAL_REFUNDS]: () => ConfirmWithdrawal,
  [SCREENS.WALLET.TIMEFRAME]: () => TimeframeModal,

  [SCREENS.ADMIN.DASHBOARD]: () => AdminDashboard,
  [SCREENS.ADMIN.CONTEST]: () => ContestDashboard,
  [SCREENS.ADMIN.USER_SELECTION]: () => UserDashboard,
  [SCREENS.ADMIN.LOBBY_HEROES]: () => LobbyHeroes,
  [SCREENS.ADMIN.SPORTSBOOK_TASKS]: () => SportsbookRefreshTasks,
  [SCREENS.ADMIN.QUESTION_VERIFICATION]: () => QuestionVerification,
  [SCREENS.ADMIN.MULTILINE_VERIFICATION]: () => MultiLineVerification,
  [SCREENS.ADMIN.NOT_SUPPORTED]: () => NotSupported,
};

/**
 * The annotation widens the keys to `string`, which lets `showScreen` look up a name known only at
 * runtime. The price is that an unknown name compiles, yields `undefined` and throws when called.
 * Names must be unique across both tables, because in this merge a screen replaces a top bar
 * component of the same name. The annotation also makes TypeScript check that each entry returns a
 * `Wrappable`.
 */
export const registeredComponents: {[name: string]: () => Wrappable} = {
  ...topBarComponents,
  ...screens,
};

/**
 * Turns a table of loader functions into a map from names to props. For an entry `() => Foo`,
 * where `Foo` takes `{id: string}`, the conditional type matches the loader, then the component it
 * returns, and infers `{id: string}`. The return type `void` accepts components whatever they
 * return. A component without parameters, such as `Main`, gives `unknown`, and a returned value
 * that can't be called as a function, such as a class component, gives `never`.
 */
type PropsByName<Components> = {
  [Name in keyof Components]: Components[Name] extends () => (props: infer Props) => void ? Props : never;
};

/** Lets TypeScript check screen names and props in calls such as `navigation.push`. */
declare module '@/platform/navigation/types' {
  // Merges with any interface of the same name in the navigation types. This exists only at
  // compile time and emits no code.
  interface RegisteredComponents {
    client: {
      /**
       * Uses the unannotated table instead of `registeredComponents`, whose `string` index would
       * accept any name. Giving `screens` such an annotation would lose the individual names and
       * props here. A new entry in the table is picked up without further edits.
       */
      screens: PropsByName<typeof screens>;
      topBar: PropsByName<typeof topBarComponents>;
    };
  }
}

export function registerNavigationScreens() {
  for (const [name, load] of Object.entries(registeredComponents)) {
    // `load()` belongs inside the callback: called directly in the loop, it would load the modules
    // of all screens during registration. Each run of the callback also calls `wrapComponents`
    // again and creates a new component type, which React doesn't treat as the same component as
    // an earlier one. The name is passed on as well because the wrapper gives it to
    // `ScreenBoundary`.
    navigation.registerComponent(name, () => wrapComponents(name, load()));
  }
}
