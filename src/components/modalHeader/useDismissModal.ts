import {Keyboard} from 'react-native';

import {useOnModalDismissed} from '@/components/useOnModalDismissed';
import {useOverlayBackPress} from '@/components/useOverlayBackPress';
import {navigation} from '@/platform/navigation';

type Options = {
  componentId: string;
  isOverlay: boolean;
  /** Called after the modal closes for any reason. Not supported for overlays. */
  onDismiss?: () => void;
};

/** Returns a function that closes the modal or overlay. Android's back button also closes overlays. */
export function useDismissModal({componentId, isOverlay, onDismiss}: Options) {
  useOnModalDismissed(isOverlay ? undefined : componentId, onDismiss);

  const closeModal = () => {
    const dismissal = isOverlay
      ? navigation.dismissOverlay(componentId)
      : navigation.dismissModal(componentId);
    dismissal.catch(() => {});
    Keyboard.dismiss();
  };
  useOverlayBackPress(isOverlay ? componentId : undefined, closeModal);
  return closeModal;
}
