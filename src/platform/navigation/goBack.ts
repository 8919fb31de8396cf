import {navigation} from './commands';
import {getCurrentTree} from './container';
import {emit} from './events';
import {getOptions} from './instances';
import {requestOverlayClose, getBlockingOverlay} from './overlayStore';
import {MODAL, getScreens, getVisibleStack} from './tree';

/** Handles the back button of Android or the browser. Returns false if nothing is open, so that the app may close. */
export function goBack(): boolean {
  const overlay = getBlockingOverlay();
  if (overlay) {
    requestOverlayClose(overlay);
    return true;
  }

  const stack = getVisibleStack(getCurrentTree());
  const screens = getScreens(stack);
  const topScreen = screens.at(-1);
  if (!stack || !topScreen) return false;

  const isModal = stack.name === MODAL;
  const {dismissible, topBar} = getOptions(topScreen.key);
  if (dismissible === false) {
    const {id: buttonId, popOnPress} = topBar.backButton;
    if (isModal) {
      emit('modalAttemptedToDismiss', {stackId: stack.params?.id ?? stack.key});
    } else if (buttonId && popOnPress === false) {
      // The screen decides itself what the back button in its top bar does. Android's back button does the same.
      const componentId = topScreen.params?.id ?? topScreen.key;
      emit('topBarButtonPressed', {componentId, instanceId: topScreen.key, buttonId});
    }
    return true;
  }

  const isFirstScreen = screens.length === 1;
  if (isFirstScreen && !isModal) return false;
  const command = isFirstScreen ? navigation.dismissModal(stack.key) : navigation.pop(stack.key);
  // Ignores the error if a second press comes after the first one has closed the stack.
  command.catch(() => {});
  return true;
}
