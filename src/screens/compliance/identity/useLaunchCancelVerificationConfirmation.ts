/*
 * Asks the player to confirm before the modal with the given `modalId` is dismissed. The hook only
 * builds the function, so nothing is shown until the caller runs it.
 */
import {ButtonTypes} from '@/constants/presentation';
import {showPopup, useNavigation} from '@/navigation';

export function useLaunchCancelVerificationConfirmation({modalId}: {modalId: string}) {
  const {dismissModal} = useNavigation(modalId);

  const launchCancelVerificationConfirmation = () =>
    showPopup({
      title: {i18nKey: 'onboarding.identityVerification.cancelVerificationTitle'},
      content: {i18nKey: 'onboarding.identityVerification.cancelVerificationDirections'},
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'onboarding.identityVerification.confirmCancellationButtonText'},
          // Only this button has a handler. The other one leaves the verification modal as it is.
          onPress: () => void dismissModal(),
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'onboarding.identityVerification.returnToVerificationButtonText'},
        },
      ],
    });

  return {launchCancelVerificationConfirmation};
}
