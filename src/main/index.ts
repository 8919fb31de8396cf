// Must be imported first to catch errors in the other modules.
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

// Using `persistor` loads the store, which starts restoring the persisted state. Do this early, because all screens
// wait for it.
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

// Let errors crash the app until the first screen appears. Otherwise, the player would be stuck on a blank screen.
const unsubscribe = navigation.addListener('componentDidAppear', () => {
  unsubscribe();
  installGlobalErrorHandler();
});

registerRootComponent(ClientRoot);
