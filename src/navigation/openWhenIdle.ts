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
/** When the player last closed a modal that this module had opened. */
let lastCloseTime = -Infinity;

export type OpenConditions = {
  /** Component ID or instance ID of the screen above which the modal may open. */
  screenId: string | undefined;
  /** Called repeatedly until the modal opens. If it returns false, the modal never opens. */
  isStillRelevant: () => boolean;
  /**
   * In milliseconds. The modal waits until this time has passed since the last touch and since the player returned to
   * the screen. Otherwise the player's next tap could hit the modal.
   */
  minIdleTime?: number;
};

/**
 * Opens a modal that the player didn't request, such as a promotion. Waits until the modal doesn't interrupt the
 * player: the app is active, `screenId` is visible without overlays, the keyboard is closed, and there was no recent
 * touch. Resolves to true when the modal opens, or to false if the screen closes or the modal becomes irrelevant first.
 */
export async function openWhenIdle(
  modal: ModalScreen,
  {screenId, isStillRelevant, minIdleTime = 1000}: OpenConditions,
) {
  let returnTime = -Infinity;
  while (screenId && isStillRelevant() && navigation.isOpen(screenId)) {
    if (!navigation.isOnTop(screenId)) {
      await waitForNextAppearance();
      returnTime = performance.now();
      // The player may close one screen and immediately open another.
      await sleep(checkInterval);
      continue;
    }

    if (appState.current() !== 'active') {
      // The OS shows a dialog, or the player is using another app.
      await sleep(checkInterval);
      returnTime = performance.now();
      lastCloseTime = -Infinity;
      continue;
    }

    if (!isOpening && !getBlockingOverlay() && isPlayerIdle(minIdleTime, returnTime)) {
      openModal(modal);
      return true;
    }
    await sleep(checkInterval);
  }
  return false;
}

const waitForNextAppearance = () =>
  new Promise<void>(resolve => {
    const unsubscribe = navigation.addListener('componentDidAppear', () => {
      unsubscribe();
      resolve();
    });
  });

function isPlayerIdle(minIdleTime: number, returnTime: number) {
  if (touchState.isTouching || keyboard.isOpen()) return false;
  // After closing one modal without another touch, the player can see the next one immediately.
  if (lastCloseTime > touchState.lastTouchStart) return true;
  const idleSince = Math.max(returnTime, touchState.lastTouchEnd);
  return performance.now() - idleSince > minIdleTime;
}

function openModal(modal: ModalScreen) {
  const unsubscribe = navigation.addListener('modalDismissed', ({stackId}) => {
    if (stackId !== getModalId(modal.screen)) return;
    unsubscribe();
    lastCloseTime = performance.now();
  });
  isOpening = true;
  openModalV2(modal);
  void navigation.waitForNavigation().then(() => (isOpening = false));
}
