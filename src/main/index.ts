// Modules run when they are first needed. Of what fails before this one, nobody would hear.
import '@/platform/crashReports';
import 'react-native-gesture-handler';
import 'react-native-reanimated';
import {registerRootComponent} from 'expo';

import {registerScreenViewAnalytics, setNavigationOptions, startApp} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {pushNotificationListeners} from '@/realtime';
import {onForcedLogout} from '@/services/networking';
import {persistor} from '@/store';

import {ClientRoot} from './ClientRoot';
import {forceLogout} from './forcedLogout';
import {registerNavigationScreens} from './registry/registerScreens';
import {installGlobalErrorHandler} from './installGlobalErrorHandler';

// Phones take a while to read what they keep, and every screen waits for it.
persistor.isRehydrated();
pushNotificationListeners();
onForcedLogout(forceLogout);

// Android may report a launch more than once in one process; each one starts the client afresh.
navigation.addListener('appLaunched', () => {
  registerNavigationScreens();
  setNavigationOptions();
  registerScreenViewAnalytics();
  startApp();
});

// A client that fails before it has shown anything had better end.
const stopWaiting = navigation.addListener('componentDidAppear', () => {
  stopWaiting();
  installGlobalErrorHandler();
});

registerRootComponent(ClientRoot);
