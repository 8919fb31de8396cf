/*
 * Chooses between two pairs of buttons for the bar below a game's instructions, and updates them
 * when the sign-in state changes.
 */
import {openWebView} from '@/navigation/modals';
import {goToOnboarding, setNestedOnboardingRoot} from '@/navigation/roots';
import {useIsSignedIn} from '@/store';

import {BottomBar} from './BottomBar';

type Props = {
  dismissModal: () => void;
  rulesUrl: string;
  /** Shows signed-out players the rules button instead of the sign-up and login buttons. */
  showRules?: boolean;
};

export function HowToPlayBottomBar({dismissModal, rulesUrl, showRules = false}: Props) {
  const isSignedIn = useIsSignedIn();
  // `showRules` makes no difference to signed-in players. Signed-out players who see the rules
  // button get the close button too, but no way to sign up from this bar.
  const buttons =
    isSignedIn || showRules
      ? [
          {i18nKey: 'modals.howToPlay.fullRules', onPress: () => openWebView({source: rulesUrl})},
          {i18nKey: 'modals.howToPlay.close', onPress: dismissModal},
        ]
      : [
          {i18nKey: 'modals.howToPlay.signUp', onPress: goToOnboarding},
          {i18nKey: 'modals.howToPlay.login', onPress: setNestedOnboardingRoot},
        ];
  return <BottomBar buttons={buttons} />;
}
