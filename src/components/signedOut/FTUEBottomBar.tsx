/*
 * Chooses the bar's buttons by sign-in state. Only the close button calls `dismissModal`. The
 * sign-up and login buttons navigate to onboarding without calling it.
 */
import {goToOnboarding, setNestedOnboardingRoot} from '@/navigation/roots';
import {useIsSignedIn} from '@/store';

import {BottomBar} from './BottomBar';

/** Buttons below a game's first-time tutorial. */
export function FTUEBottomBar({dismissModal}: {dismissModal: () => void}) {
  const buttons = useIsSignedIn()
    ? [{i18nKey: 'modals.ftue.close', onPress: dismissModal}]
    : [
        {i18nKey: 'modals.ftue.signUp', onPress: goToOnboarding},
        {i18nKey: 'modals.ftue.login', onPress: setNestedOnboardingRoot},
      ];
  return <BottomBar buttons={buttons} />;
}
