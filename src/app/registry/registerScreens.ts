/*
 * Ties the names of screens and top-bar components to what is drawn under them, at run time and
 * for the compiler. Two maps of loader functions are merged with the placeholders into
 * registeredComponents, which registerNavigationScreens hands to the navigation layer one by one.
 * The same two maps yield the types of the names and inputs that can be shown, so a new entry
 * updates both sides at once.
 */
import {ConfigError} from '@/app/startup/ConfigError';
import {ForceAppUpdate} from '@/app/startup/ForceAppUpdate';
import {Main} from '@/app/startup/Main';
import {CloseModalButton} from '@/components/buttons/CloseModalButton';
import {PressableIconButton} from '@/components/buttons/PressableIconButton';
import {NagAlert} from '@/components/nagAlert/NagAlert';
import {Popup} from '@/components/popup/Popup';
import {TopBarText} from '@/components/TopBarText';
import {GenericWebView} from '@/components/webView/GenericWebView';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ZarnLogo} from '@/icons';
import {navigation} from '@/platform/navigation';
import {AboutZarn} from '@/screens/accounts/help/AboutZarn';
import {ContactSupport} from '@/screens/accounts/help/ContactSupport';
import {HelpCenter} from '@/screens/accounts/help/HelpCenter';
import {PushNotificationsRequestModal} from '@/screens/accounts/help/PushNotificationsRequestModal';
import {AddEmail as AddEmailToProfile} from '@/screens/accounts/profile/AddEmail';
import {AddPhoneNumber} from '@/screens/accounts/profile/AddPhoneNumber';
import {EditUsername} from '@/screens/accounts/profile/EditUsername';
import {Profile} from '@/screens/accounts/profile/Profile';
import {AddEmail} from '@/screens/accounts/onboarding/AddEmail';
import {ForgotPassword} from '@/screens/accounts/onboarding/ForgotPassword';
import {LogIn} from '@/screens/accounts/onboarding/LogIn';
import {OnboardingHome} from '@/screens/accounts/onboarding/OnboardingHome';
import {ResetPassword} from '@/screens/accounts/onboarding/ResetPassword';
import {Username} from '@/screens/accounts/onboarding/Username';
import {VerifyPhoneCode} from '@/screens/accounts/onboarding/VerifyPhoneCode';
import {CancelVerificationConfirmationButton} from '@/screens/compliance/identity/CancelVerificationConfirmationButton';
import {PhotoIdentificationUploadModal} from '@/screens/compliance/identity/PhotoIdentificationUploadModal';
import {VerifyIdentity} from '@/screens/compliance/identity/VerifyIdentity';

import {placeholders, type PlannedScreens, type PlannedTopBar} from './placeholders';
import {wrapComponents, type Wrappable} from './wrapComponents';

const {CONFIG_ERROR, FORCE_UPDATE, GENERAL, HELP_CENTER, MAIN, ONBOARDING, PROFILE, VERIFY_IDENTITY} =
  NAVIGATION_SCREENS;

// Whoever builds a screen, or a component for top bars, adds it here and takes its name off the placeholders. Each
// stands behind a function, so that its modules run when it is first shown and not when the client starts.
const topBarComponents = {
  [GENERAL.ZARN_LOGO]: () => ZarnLogo,
  [GENERAL.ICON_BUTTON]: () => PressableIconButton,
  [GENERAL.CLOSE_MODAL]: () => CloseModalButton,
  [ONBOARDING.TOP_BAR_TEXT]: () => TopBarText,
  [VERIFY_IDENTITY.CANCEL_VERIFICATION_CONFIRMATION_BUTTON]: () => CancelVerificationConfirmationButton,
};

/**
 * Has no type annotation, because PropsByName reads the exact names and props from it; a general
 * index type here would erase them.
 */
const screens = {
  [MAIN]: () => Main,
  [CONFIG_ERROR]: () => ConfigError,
  [FORCE_UPDATE]: () => ForceAppUpdate,

  [GENERAL.NAG_ALERT]: () => NagAlert,
  [GENERAL.POPUP]: () => Popup,
  // A single registration serves both ways in which openWebView shows it, as an overlay and as a
  // modal.
  [GENERAL.WEBVIEW]: () => GenericWebView,

  [HELP_CENTER.ABOUT_ZARN]: () => AboutZarn,
  [HELP_CENTER.CONTACT_SUPPORT]: () => ContactSupport,
  [HELP_CENTER.HOME]: () => HelpCenter,

  [ONBOARDING.ADD_EMAIL]: () => AddEmail,
  [ONBOARDING.FORGOT_PASSWORD]: () => ForgotPassword,
  [ONBOARDING.HOME]: () => OnboardingHome,
  [ONBOARDING.LOGIN]: () => LogIn,
  [ONBOARDING.RESET_PASSWORD]: () => ResetPassword,
  [ONBOARDING.USERNAME]: () => Username,
  [ONBOARDING.VERIFY_PHONE_CODE]: () => VerifyPhoneCode,

  // Not the component of ONBOARDING.ADD_EMAIL: two modules export an AddEmail, and the profile's
  // is renamed on import.
  [PROFILE.ADD_EMAIL]: () => AddEmailToProfile,
  [PROFILE.ADD_PHONE_NUMBER]: () => AddPhoneNumber,
  [PROFILE.EDIT_USERNAME]: () => EditUsername,
  [PROFILE.HOME]: () => Profile,
  [PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION]: () => PushNotificationsRequestModal,

  [VERIFY_IDENTITY.HOME]: () => VerifyIdentity,
  [VERIFY_IDENTITY.PHOTO_IDENTIFICATION_UPLOAD]: () => PhotoIdentificationUploadModal,
};

/**
 * Later spreads win: a name that gets an entry in screens but stays among the placeholders would
 * still show the placeholder. The split between top bar and screens is gone here and lives on in
 * the types alone.
 */
export const registeredComponents: {[name: string]: () => Wrappable} = {
  ...topBarComponents,
  ...screens,
  ...placeholders,
};

/**
 * Looks through the loader at the component's first parameter. A loader of a function that takes
 * {email?: string} yields just that type, one of a component without parameters yields unknown,
 * and one of a class component yields never, since a class can't be called as a function.
 */
type PropsByName<Components> = {
  [Name in keyof Components]: Components[Name] extends () => (props: infer Props) => void ? Props : never;
};

/** From here the compiler knows what can be shown, and with which inputs: those that the component's props ask for. */
declare module '@/platform/navigation/types' {
  interface RegisteredComponents {
    client: {
      /**
       * The placeholders are added by their own type, because the object itself is typed with any
       * string as a name and would tell the compiler nothing about single screens.
       */
      screens: PropsByName<typeof screens> & PlannedScreens;
      topBar: PropsByName<typeof topBarComponents> & PlannedTopBar;
    };
  }
}

/**
 * Importing this module registers nothing; the names reach the navigation layer when this is
 * called.
 */
export function registerNavigationScreens() {
  for (const [name, load] of Object.entries(registeredComponents)) {
    // The loader is called inside the function that is handed over, not by the loop itself.
    navigation.registerComponent(name, () => wrapComponents(name, load()));
  }
}
