import {navigation} from './commands';
import {getCurrentTree} from './container';
import {emit} from './events';
import {getOptions} from './instances';
import {requestOverlayClose, getCoveringOverlay} from './overlayStore';
import {MODAL, getScreens, getVisibleStack} from './tree';

/** Answers the back button of the phone or the browser. False when there is nothing to go back to. */
export function goBack(): boolean {
  const overlay = getCoveringOverlay();
  if (overlay) {
    requestOverlayClose(overlay);
    return true;
  }
  const stack = getVisibleStack(getCurrentTree());
  const screens = getScreens(stack);
  const top = screens.at(-1);
  if (!stack || !top) return false;

  const isModal = stack.name === MODAL;
  const {dismissible, topBar} = getOptions(top.key);
  if (dismissible === false) {
    const {id: buttonId, popOnPress} = topBar.backButton;
    if (isModal) emit('modalAttemptedToDismiss', {stackId: stack.params?.id ?? stack.key});
    // A screen that answers its own back button answers the phone's too.
    else if (buttonId && popOnPress === false) {
      emit('topBarButtonPressed', {componentId: top.params?.id ?? top.key, instanceId: top.key, buttonId});
    }
    return true;
  }
  if (screens.length === 1 && !isModal) return false;
  const goingBack = screens.length > 1 ? navigation.pop(stack.key) : navigation.dismissModal(stack.key);
  // A second press may find the stack gone.
  goingBack.catch(() => {});
  return true;
}
