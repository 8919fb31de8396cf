import {navigation} from './commands';
import {currentTree} from './container';
import {emit} from './events';
import {optionsOf} from './instances';
import {coveringOverlay} from './overlayStore';
import {MODAL, screensOf, shownStack} from './tree';

/** Answers the back button of the phone or the browser. False when there is nothing to go back to. */
export function goBack(): boolean {
  const overlay = coveringOverlay();
  if (overlay) {
    emit('overlayAttemptedToDismiss', {componentId: overlay.componentId, instanceId: overlay.key});
    return true;
  }
  const stack = shownStack(currentTree());
  const screens = screensOf(stack);
  const top = screens.at(-1);
  if (!stack || !top) return false;

  const isModal = stack.name === MODAL;
  if (optionsOf(top.key).dismissible === false) {
    if (isModal) emit('modalAttemptedToDismiss', {stackId: stack.params?.id ?? stack.key});
    return true;
  }
  if (screens.length === 1 && !isModal) return false;
  const goingBack = screens.length > 1 ? navigation.pop(stack.key) : navigation.dismissModal(stack.key);
  // A second press may find the stack gone.
  goingBack.catch(() => {});
  return true;
}
