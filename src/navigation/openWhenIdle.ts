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

/**
 * Modals opened by `openWhenIdle` can form a series: when the player closes one, the next one opens immediately. The
 * series ends when the player touches the screen or leaves the app.
 */
let lastCloseTime = -Infinity;
let isModalOpening = false;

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
 * Opens a modal that the player didn't request, such as a promotion, as soon as it won't interrupt them. Resolves to
 * false if the screen closes or the modal becomes irrelevant first.
 */
export async function openWhenIdle(
  modal: ModalScreen,
  {screenId, isStillRelevant, minIdleTime = 1000}: OpenConditions,
) {
  /** Last time the player was on another screen or in another app. */
  let awayUntil = -Infinity;

  while (screenId && isStillRelevant() && navigation.isOpen(screenId)) {
    if (!navigation.isOnTop(screenId)) {
      await waitUntilAnyScreenAppears();
      awayUntil = performance.now();
      // The player may immediately open another screen.
      await sleep(checkInterval);
    } else if (appState.current() !== 'active') {
      // The player is in another app, or a system dialog is open.
      await sleep(checkInterval);
      awayUntil = performance.now();
      lastCloseTime = -Infinity;
    } else if (canOpenNow(awayUntil, minIdleTime)) {
      openInSeries(modal);
      return true;
    } else {
      await sleep(checkInterval);
    }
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

function canOpenNow(awayUntil: number, minIdleTime: number) {
  if (isModalOpening || getBlockingOverlay()) return false;
  if (touchState.isTouching || keyboard.isOpen()) return false;
  const isInSeries = lastCloseTime > touchState.lastTouchStart;
  if (isInSeries) return true;
  const idleTime = performance.now() - Math.max(awayUntil, touchState.lastTouchEnd);
  return idleTime > minIdleTime;
}

function openInSeries(modal: ModalScreen) {
  const unsubscribe = navigation.addListener('modalDismissed', ({stackId}) => {
    if (stackId !== getModalId(modal.screen)) return;
    unsubscribe();
    lastCloseTime = performance.now();
  });
  isModalOpening = true;
  openModalV2(modal);
  void navigation.waitForNavigation().then(() => (isModalOpening = false));
}
