import {navigation} from './commands';
import {currentTree} from './container';
import {emit} from './events';
import {optionsOf} from './instances';
import {askToClose, coveringOverlay} from './overlayStore';
import {MODAL, screensOf, shownStack} from './tree';

/** Answers the back button of the phone or the browser. False when there is nothing to go back to. */
export function goBack(): boolean {
  const overlay = coveringOverlay();
  if (overlay) {
    askToClose(overlay);
    return true;
  }
  const stack = shownStack(currentTree());
  const screens = screensOf(stack);
  const top = screens.at(-1);
  if (!stack || !top) return false;

  const isModal = stack.name === MODAL;
  const {dismissible, topBar} = optionsOf(top.key);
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
