import {appState} from '@/platform/appState';
import {keyboard} from '@/platform/keyboard';
import {navigation} from '@/platform/navigation';
import {getBlockingOverlay} from '@/platform/navigation/overlayStore';
import {touchState} from '@/platform/navigation/touches';
import {getModalId} from '@/utils/modals';
import {sleep} from '@/utils/timing';

import {openModalV2, type ModalScreen} from './modals';

/** In milliseconds. */
const checkInterval = 200;

let isOpening = false;
/**
 * When the player last closed a modal that this module had opened. Cleared while the app is inactive, so that the next
 * modal doesn't open immediately after the player returns.
 */
let lastModalCloseTime: number | undefined;

export type OpenConditions = {
  /** Component ID or instance ID of the screen that the modal may cover. */
  screenId: string | undefined;
  /** Called repeatedly until the modal opens. If it returns false, the modal never opens. */
  isStillRelevant: () => boolean;
  /**
   * Minimum time since the last touch and since the player returned to the screen, in milliseconds. Prevents the
   * player's next tap from hitting the modal by accident.
   */
  minIdleTime?: number;
};

/**
 * Opens a modal that the player didn't request, such as a promotion, as soon as it doesn't interrupt them. Resolves to
 * false if the screen closes or the modal becomes irrelevant before that.
 */
export async function openWhenIdle(
  modal: ModalScreen,
  {screenId, isStillRelevant, minIdleTime = 1000}: OpenConditions,
) {
  /** When the player last returned to the screen or to the app. */
  let returnTime = -Infinity;
  while (screenId && isStillRelevant() && navigation.isOpen(screenId)) {
    if (!navigation.isOnTop(screenId)) {
      await waitUntilAnyScreenAppears();
      returnTime = performance.now();
      // The player may close one screen and immediately open another, so this waits before the next check.
      await sleep(checkInterval);
      continue;
    }

    const isAppActive = appState.current() === 'active';
    if (!isAppActive) {
      // A system dialog is open, or the player is using another app.
      await sleep(checkInterval);
      returnTime = performance.now();
      lastModalCloseTime = undefined;
      continue;
    }

    const idleTime = performance.now() - Math.max(returnTime, touchState.lastTouchEnd);
    const isIdle = idleTime > minIdleTime || hasJustClosedModal();
    if (isIdle && !isScreenBusy()) {
      openModal(modal);
      return true;
    }
    await sleep(checkInterval);
  }
  return false;
}

const waitUntilAnyScreenAppears = () =>
  new Promise<void>(resolve => {
    const unsubscribe = navigation.addListener('componentDidAppear', () => {
      unsubscribe();
      resolve();
    });
  });

/** Whether the player has closed a modal and hasn't touched the screen since. The next modal can open immediately. */
const hasJustClosedModal = () =>
  lastModalCloseTime !== undefined && lastModalCloseTime > touchState.lastTouchStart;

const isScreenBusy = () =>
  isOpening || Boolean(getBlockingOverlay()) || touchState.isTouching || keyboard.isOpen();

function openModal(modal: ModalScreen) {
  const unsubscribe = navigation.addListener('modalDismissed', ({stackId}) => {
    if (stackId !== getModalId(modal.screen)) return;
    unsubscribe();
    lastModalCloseTime = performance.now();
  });
  isOpening = true;
  openModalV2(modal);
  void navigation.waitForNavigation().then(() => (isOpening = false));
}
