import {navigation} from './commands';
import {getCurrentTree} from './container';
import {emit} from './events';
import {getOptions} from './instances';
import {requestOverlayClose, getBlockingOverlay} from './overlayStore';
import {MODAL, getScreens, getVisibleStack, type Route} from './tree';

/**
 * Handles the back button on Android and in browsers. Returns false if there is nothing to close so that the app can
 * close.
 */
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
  const canClose = getOptions(topScreen.key).dismissible !== false;
  if (!canClose) {
    if (isModal) emit('modalAttemptedToDismiss', {stackId: stack.params?.id ?? stack.key});
    else pressCustomBackButton(topScreen);
    return true;
  }

  const isFirstScreen = screens.length === 1;
  if (isFirstScreen && !isModal) return false;
  const command = isFirstScreen ? navigation.dismissModal(stack.key) : navigation.pop(stack.key);
  // Ignore the error if the stack has already closed, for example after a double press.
  command.catch(() => {});
  return true;
}

/** Presses the back button in the screen's top bar. Does nothing if the screen doesn't handle these presses. */
function pressCustomBackButton(screen: Route) {
  const {id: buttonId, popOnPress} = getOptions(screen.key).topBar.backButton;
  const isHandledByScreen = popOnPress === false;
  if (!buttonId || !isHandledByScreen) return;
  const componentId = screen.params?.id ?? screen.key;
  emit('topBarButtonPressed', {componentId, instanceId: screen.key, buttonId});
}
