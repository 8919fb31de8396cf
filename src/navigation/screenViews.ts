import {NAVIGATION_SCREENS} from '@/constants/screens';
import {analytics} from '@/platform/analytics';
import {navigation} from '@/platform/navigation';

/** The spinner is no screen, and the others log their own view together with the message they show. */
const unlogged: string[] = [
  NAVIGATION_SCREENS.MAIN,
  NAVIGATION_SCREENS.GENERAL.NAG_ALERT,
  NAVIGATION_SCREENS.GENERAL.POPUP,
  NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL,
];

let isRegistered = false;

/** The client may be launched again in one process; views are counted once all the same. */
export function registerScreenViewAnalytics() {
  if (isRegistered) return;
  isRegistered = true;
  navigation.addListener('componentDidAppear', ({componentName, kind}) => {
    if (kind !== 'screen' || !componentName || unlogged.includes(componentName)) return;
    void analytics.logScreenView({screenName: componentName, screenClass: componentName});
  });
}
