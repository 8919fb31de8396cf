export {setNavigationOptions} from './defaultOptions';
export {branchDeeplinkHandler} from './marketingLinks';
export {
  clearFailure,
  clearPageFailure,
  closePopup,
  isOfflineError,
  logMessageView,
  showFailure,
  showNagAlert,
  showPopup,
  prepareForSubmit,
  type NagAlertProps,
  type PopupButton,
  type PopupProps,
} from './messages';
export {openDrawer, openModalV2, openWebView, type ModalScreen, type WebViewInputs} from './modals';
export {showNextPopup, showUnseenPopups} from './nextPopup';
export {endConsentPause, pauseConsentUntilAllowed} from './notificationPermissions/pausedConsent';
export {useNotificationConsent} from './notificationPermissions/useNotificationConsent';
export {useNotificationPrompt} from './notificationPermissions/useNotificationPrompt';
export {useNotificationSettings} from './notificationPermissions/useNotificationSettings';
export {openWhenIdle} from './openWhenIdle';
export {adminDashboardOptions, toAppearanceColor, createTitledTopBar} from './options';
export {
  goToDeposits,
  goToGameScoreContest,
  goToMultiLineWheelsContest,
  goToMultiSportContest,
  goToSquadContest,
  type DepositResult,
} from './pushScreen';
export {PushNavigationRef} from './pushNotificationLinks';
export {
  goToConfigFailure,
  goToForceAppUpdate,
  goToLobby,
  goToLogIn,
  goToOnboarding,
  goToResetPassword,
  getLogInLayout,
  setNestedOnboardingRoot,
  setOnboardingRoot,
  startApp,
} from './roots';
export {registerScreenViewAnalytics} from './screenViews';
export {
  dismissAll,
  hasPromotionsTab,
  registerLeaveGuard,
  resetRootsSetLobbyRoot,
  showMoreGamesTab,
  showPickEmTab,
  showPromotionsTab,
} from './tabNavigation';
export {appTabRoots, firstTabId} from './tabs';
export {
  NavigationProvider,
  createPageGuard,
  useIsScreenInView,
  useNavigation,
  useScreenInViewListener,
} from './useNavigation';
