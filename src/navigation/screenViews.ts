import {NAVIGATION_SCREENS} from '@/constants/screens';
import {analytics} from '@/platform/analytics';
import {navigation} from '@/platform/navigation';

/** `MAIN` is only a loading spinner. The other screens show messages, and log their views with `logMessageView`. */
const unloggedScreens: string[] = [
  NAVIGATION_SCREENS.MAIN,
  NAVIGATION_SCREENS.GENERAL.NAG_ALERT,
  NAVIGATION_SCREENS.GENERAL.POPUP,
  NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
];

let isRegistered = false;

/** Logs each screen view in analytics. Can be called at each launch, because only the first call adds a listener. */
export function registerScreenViewAnalytics() {
  if (isRegistered) return;
  isRegistered = true;
  navigation.addListener('componentDidAppear', ({componentName, kind}) => {
    if (kind !== 'screen' || !componentName || unloggedScreens.includes(componentName)) return;
    void analytics.logScreenView({screenName: componentName, screenClass: componentName});
  });
}
