import {NAVIGATION_SCREENS} from '@/constants/screens';
import {createTitledTopBar} from '@/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {getModalId} from '@/utils';

const {VERIFY_IDENTITY} = NAVIGATION_SCREENS;

/** For the screens of the identity check: they fill the screen, and ask before they are left. */
export const fullScreenVerificationModalOptions = (screen: string): NavigationOptions => ({
  dismissible: false,
  topBar: {
    visible: true,
    ...createTitledTopBar({text: 'onboarding.identityVerification.topBarText'}),
    leftButtons: [
      {
        id: 'cancelVerificationButton',
        component: {
          name: VERIFY_IDENTITY.CANCEL_VERIFICATION_CONFIRMATION_BUTTON,
          inputs: {modalId: getModalId(screen)},
        },
      },
    ],
  },
});
