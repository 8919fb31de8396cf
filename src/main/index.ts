// Must be the first import, so that errors in the other modules are reported.
import '@/platform/crashReports';
import 'react-native-gesture-handler';
import 'react-native-reanimated';
import {registerRootComponent} from 'expo';

import {registerScreenViewAnalytics, setNavigationOptions, startApp} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {pushNotificationListeners} from '@/realtime';
import {setForcedLogoutHandler} from '@/services/networking';
import {persistor} from '@/store';

import {ClientRoot} from './ClientRoot';
import {forceLogout} from './forcedLogout';
import {registerNavigationScreens} from './registry/registerScreens';
import {installGlobalErrorHandler} from './installGlobalErrorHandler';

// Starts restoring the persisted state, which all screens wait for. Modules load on first use, so this line loads the
// store.
persistor.isRehydrated();
pushNotificationListeners();
setForcedLogoutHandler(forceLogout);

// Android can launch the app several times in one process. Each launch must start at the first screen.
navigation.addListener('appLaunched', () => {
  registerNavigationScreens();
  setNavigationOptions();
  registerScreenViewAnalytics();
  startApp();
});

// Uncaught errors crash the app until the first screen has appeared, because the player couldn't continue without a
// screen.
const unsubscribe = navigation.addListener('componentDidAppear', () => {
  unsubscribe();
  installGlobalErrorHandler();
});

registerRootComponent(ClientRoot);
