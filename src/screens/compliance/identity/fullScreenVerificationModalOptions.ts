import {NAVIGATION_SCREENS} from '@/constants/screens';
import {createTitledTopBar} from '@/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {getModalId} from '@/utils';

const {VERIFY_IDENTITY} = NAVIGATION_SCREENS;

/**
 * Options for the identity verification modals. Players can only close them with the button in the top bar, which asks
 * for confirmation.
 */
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
