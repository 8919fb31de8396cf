import {ConfigError} from '@/app/startup/ConfigError';
import {ForceAppUpdate} from '@/app/startup/ForceAppUpdate';
import {Main} from '@/app/startup/Main';
import {CloseModalButton} from '@/components/buttons/CloseModalButton';
import {PressableIconButton} from '@/components/buttons/PressableIconButton';
import {NagAlert} from '@/components/nagAlert/NagAlert';
import {Popup} from '@/components/popup/Popup';
import {TopBarText} from '@/components/TopBarText';
import {GenericWebView} from '@/components/webView/GenericWebView';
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

import {placeholders, type PlannedScreens, type PlannedTopBar} from './placeholders';
import {wrapComponents, type NamedComponent} from './wrapComponents';

/** Whoever builds a screen, or a component for top bars, adds it here and takes its name off the placeholders. */
const topBarComponents = [ZarnLogo, TopBarText, PressableIconButton, CloseModalButton] as const;

const screens = [
  Main,
  ConfigError,
  ForceAppUpdate,
  Popup,
  NagAlert,
  GenericWebView,
  Profile,
  EditUsername,
  AddEmailToProfile,
  AddPhoneNumber,
  HelpCenter,
  AboutZarn,
  ContactSupport,
  PushNotificationsRequestModal,
  OnboardingHome,
  LogIn,
  VerifyPhoneCode,
  Username,
  AddEmail,
  ForgotPassword,
  ResetPassword,
] as const;

export const registeredComponents: NamedComponent[] = [...topBarComponents, ...screens, ...placeholders];

type PropsByName<Component extends {screenName: string}> = {
  [Each in Component as Each['screenName']]: Each extends (props: infer Props) => void ? Props : never;
};

/** From here the compiler knows what can be shown, and with which inputs: those that the component's props ask for. */
declare module '@/platform/navigation/types' {
  interface RegisteredComponents {
    client: {
      screens: PropsByName<(typeof screens)[number]> & PlannedScreens;
      topBar: PropsByName<(typeof topBarComponents)[number]> & PlannedTopBar;
    };
  }
}

export function registerNavigationScreens() {
  for (const component of registeredComponents) {
    navigation.registerComponent(component.screenName, () => wrapComponents(component), component);
  }
}
