import {NAVIGATION_SCREENS} from '@/constants/screens';
import {analytics} from '@/platform/analytics';
import {navigation} from '@/platform/navigation';

/** `MAIN` only shows a loading spinner. The other screens log their own views with `logMessageView`. */
const unloggedScreens: string[] = [
  NAVIGATION_SCREENS.MAIN,
  NAVIGATION_SCREENS.GENERAL.NAG_ALERT,
  NAVIGATION_SCREENS.GENERAL.POPUP,
  NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
];

let isRegistered = false;

/**
 * Logs screen views in analytics. Does nothing if called again, because Android can launch the app several times in one
 * process.
 */
export function registerScreenViewAnalytics() {
  if (isRegistered) return;
  isRegistered = true;
  navigation.addListener('componentDidAppear', ({componentName, kind}) => {
    if (kind !== 'screen' || !componentName || unloggedScreens.includes(componentName)) return;
    void analytics.logScreenView({screenName: componentName, screenClass: componentName});
  });
}
