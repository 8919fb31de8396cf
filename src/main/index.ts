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

// Loads the store, which starts to restore the persisted state. All screens wait for that.
persistor.isRehydrated();
pushNotificationListeners();
setForcedLogoutHandler(forceLogout);

// Android can launch the app several times in one process. Each launch starts again at the first screen.
navigation.addListener('appLaunched', () => {
  registerNavigationScreens();
  setNavigationOptions();
  registerScreenViewAnalytics();
  startApp();
});

// An error before the first screen appears should still crash the app, because the player couldn't continue.
const unsubscribe = navigation.addListener('componentDidAppear', () => {
  unsubscribe();
  installGlobalErrorHandler();
});

registerRootComponent(ClientRoot);
