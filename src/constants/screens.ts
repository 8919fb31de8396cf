/**
 * A screen's identifier is the name it is registered under, its component id while it is shown, and its name in
 * analytics. Keys and texts often differ, so none can be derived from the other.
 */
export const NAVIGATION_SCREENS = {
  MAIN: '@app/Main',
  CONFIG_ERROR: '@app/ConfigError',
  FORCE_UPDATE: '@app/forceUpdate',
  ADMIN: {
    DASHBOARD: '@admin/adminDashboard',
    USER_SELECTION: '@admin/userSelection',
    LOBBY_HEROES: '@admin/lobbyHeroes',
    CONTEST: '@admin/contestDashboard',
    SPORTSBOOK_TASKS: '@admin/SportsbookTasks',
    QUESTION_VERIFICATION: '@admin/questionVerification',
    MULTILINE_VERIFICATION: '@admin/multiLineVerification',
    NOT_SUPPORTED: '@admin/notSupported',
  },
  ONBOARDING: {
    HOME: '@onboarding/home',
    LOGIN: '@onboarding/login',
    TOP_BAR_TEXT: '@onboarding/topBarText',
    FORGOT_PASSWORD: '@onboarding/forgotPassword',
    RESET_PASSWORD: '@onboarding/resetPassword',
    USERNAME: '@onboarding/username',
    BIRTHDAY: '@onboarding/birthday',
    VERIFY_PHONE_CODE: '@onboarding/verifyCode',
    ADD_EMAIL: '@onboarding/addEmail',
    WELCOME_MODAL: '@onboarding/welcomeModal',
  },
  VERIFY_IDENTITY: {
    HOME: '@verifyIdentity/home',
    CANCEL_VERIFICATION_CONFIRMATION_BUTTON: '@verifyIdentity/cancelConfirmationButton',
    OUT_OF_ATTEMPTS: '@verifyIdentity/outOfAttempts',
    PHOTO_IDENTIFICATION_UPLOAD: '@verifyIdentity/photoIdUpload',
  },
  LOBBY: {
    HOME: '@lobby/home',
    PICK_EM: '@lobby/pickEm',
  },
  WHEELS: {
    WHIRLO_LOGO: '@wheels/whirloLogo',
    FTUE_MODAL: '@wheels/ftueModal',
    HOW_TO_PLAY: '@wheels/howToPlay',
    REVIEW_ENTRY: '@wheels/reviewEntry',
    WHEEL_SPIN_PAGE: '@wheels/wheelSpinPage',
    PICK_SELECTION: '@wheels/pickSelection',
    MULTI_LINE_PICK_SELECTION: '@wheels/multiLinePickSelection',
  },
  MULTI_LINE: {
    PROJECTIONS_OVERLAY: '@multiLine/projectionsOverlay',
    MULTI_LINE_CONTEST: '@multiLine/multiLineContest',
    PICK_EM_LOBBY: '@multiLine/pickEmLobby',
    REVIEW_ENTRY: '@multiLine/reviewEntry',
    FTUE: '@multiLine/ftue',
    RULES: '@multiLine/rules',
  },
  PICK_SELECTION: {
    PICK_EM: '@pickSelection/pickEm',
    PICK_EM_PRIMER: '@pickSelection/pickEmPrimer',
    REVIEW_PICK_EM_ENTRY: '@pickSelection/reviewPickEmEntry',
  },
  SQUAD: {
    TREKLINE_LOGO: '@squad/treklineLogo',
    CONTEST: '@squad/contest',
    SQUAD_HTP: '@squad/howToPlay',
    SQUAD_FTUE: '@squad/firstTimeUserExperience',
    REVIEW_ENTRY: '@squad/reviewEntry',
  },
  PROFILE: {
    HOME: '@profile/home',
    EDIT_USERNAME: '@profile/editUsername',
    ADD_EMAIL: '@profile/addEmail',
    ADD_PHONE_NUMBER: '@profile/addPhoneNumber',
    REQUEST_PUSH_NOTIFICATION_PERMISSION: '@helpCenter/requestPushNotificationPermissions',
  },
  HELP_CENTER: {
    HOME: '@helpCenter/home',
    FAQ: '@helpCenter/faq',
    CONTACT_SUPPORT: '@helpCenter/contactSupport',
    DELETE_USER: '@helpCenter/deleteUser',
    HOW_TO_PLAY: '@helpCenter/howToPlay',
    HOW_TO_PLAY_DIRECTIONS: '@helpCenter/howToPlayDirections',
    PICK_EM_DIRECTIONS: '@helpCenter/pickEmDirections',
    ABOUT_ZARN: '@helpCenter/aboutZarn',
  },
  RESPONSIBLE_GAMING: {
    HOME: '@responsibleGaming/home',
    PRESSABLE_INFO_ICON: '@responsibleGaming/pressableInfoIcon',
    RESPONSIBLE_GAMING_INFO: '@responsibleGaming/responsibleGamingInfo',
    CONFIRM_EXCLUSION: '@responsibleGaming/confirmExclusion',
  },
  CONTESTS: {
    HOME: '@contests/home',
    PICK_EM: '@contests/pickEm',
  },
  MY_CONTESTS: {
    OTHER_USER: '@myContests/otherUser',
    HOME: '@myContests/home',
  },
  ENTRIES: {
    MODAL: '@entries/modal',
    LEADERBOARD_SCORE_GROUP: '@entries/leaderboardScoreGroup',
  },
  COMMUNITY: {
    HOME: '@community/home',
  },
  GENERAL: {
    WEBVIEW: '@general/webview',
    CLOSE_MODAL: '@general/closeModal',
    POPUP: '@general/popup',
    ZARN_LOGO: '@general/zarnLogoHeader',
    ICON_BUTTON: '@general/iconButton',
    NAG_ALERT: '@general/nagAlert',
    TOOLTIP: '@general/tooltip',
    MODAL_OVERLAY: '@general/ModalOverlay',
    MARKETING_MODAL: '@general/MarketingModal',
  },
  WALLET: {
    DEPOSIT_FUNDS: '@wallet/depositFunds',
    PAYPAL: '@wallet/payPal',
    WITHDRAWALS: '@wallet/withdrawals/home',
    INTERCHECKS_WITHDRAWALS: '@wallet/withdrawals/interchecks',
    WITHDRAWAL_PAYPAL: '@wallet/withdrawals/paypal',
    WITHDRAWAL_REFUNDS: '@wallet/withdrawals/refund',
    TRANSACTION_HISTORY: '@wallet/transactionHistory',
    DEPOSIT_CTA: '@wallet/depositCTA',
    DEPOSIT_MODAL_MONEYLINE: '@wallet/depositFunds/depositModalMoneyline',
    WITHDRAW_MODAL_MONEYLINE: '@wallet/withdrawals/withdrawModalMoneyline',
    PAYMENT_PROCESSING: '@wallet/depositFunds/paymentProcessing',
    ADD_NEW_CARD: '@wallet/depositFunds/addNewCard',
    TIMEFRAME: '@wallet/withdrawals/timeframe',
    PAYSAFE_WITHDRAWAL: '@wallet/withdrawals/paysafe',
  },
  LOCATION: {
    WHEELS_DENIED: '@location/wheelsDenied',
    SQUAD_DENIED: '@location/squadDenied',
    LOCATION_ACCESS_DENIED: '@location/locationAccessDenied',
    LOCATION_DENIED: '@location/deniedLocation',
    LOCATION_NEEDED: '@location/requestLocation',
  },
  PROGRESSIVE_ELIMINATION: {
    HOME: '@progressiveElimination/home',
    PRIMER: '@progressiveElimination/primer',
  },
  GAME_SCORE: {
    CONTEST: '@gameScore/contest',
  },
  MULTI_SPORT: {
    CONTEST: '@multiSport/contest',
  },
  FTP: {
    HOW_TO_PLAY: '@ftp/howToPlay',
  },
  PROMOS: {
    HOME: '@promos/home',
    PROMO_OVERLAY: '@promos/promoOverlay',
    PROMO_DRAWER: '@promos/promoDrawer',
    PROMO_EXPLAINER_OVERLAY: '@promos/explainerOverlay',
  },
  LOYALTY: {
    LEVEL_TAKEOVER: '@loyalty/levelTakeover',
  },
} as const;

export const NAVIGATION_ROOTS = {
  BOTTOM_TABS: '@NavigationRoots/BottomTabs',
  LOBBY: '@NavigationRoots/Lobby',
  MORE_GAMES: '@NavigationRoots/MoreGames',
  COMMUNITY: '@NavigationRoots/Community',
  MY_CONTESTS: '@NavigationRoots/MyContests',
  PROFILE: '@NavigationRoots/Profile',
  PROMOS: '@NavigationRoots/Promos',
} as const;

type Texts<Table> = Table extends string ? Table : Texts<Table[keyof Table]>;
export type ScreenId = Texts<typeof NAVIGATION_SCREENS>;
/**
 * Kept apart from `ScreenId`, so the compiler rejects a root's id where a screen's is expected,
 * and the reverse. This works because the two tables have no text in common; a shared text would
 * belong to both types.
 */
export type RootId = Texts<typeof NAVIGATION_ROOTS>;
