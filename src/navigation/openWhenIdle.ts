import {appState} from '@/platform/appState';
import {keyboard} from '@/platform/keyboard';
import {navigation} from '@/platform/navigation';
import {getBlockingOverlay} from '@/platform/navigation/overlayStore';
import {touchState} from '@/platform/navigation/touches';
import {sleep} from '@/utils/timing';

import type {ModalScreen} from './modals';
import {endModalSeries, isInModalSeries, isSeriesModalOpening, openSeriesModal} from './modalSeries';

/** In milliseconds. */
const checkInterval = 200;
/**
 * Delay in milliseconds. Wait this long after a screen change, because the player may immediately open another screen.
 */
const nextScreenDelay = 200;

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
    // The app is also inactive while a system dialog is open.
    const isAppActive = appState.current() === 'active';
    const idleTime = performance.now() - Math.max(awayUntil, touchState.lastTouchEnd);
    const isPlayerReady = idleTime > minIdleTime || isInModalSeries();

    if (!navigation.isOnTop(screenId)) {
      await waitUntilAnyScreenAppears();
      awayUntil = performance.now();
      await sleep(nextScreenDelay);
    } else if (!isAppActive) {
      await sleep(checkInterval);
      awayUntil = performance.now();
      endModalSeries();
    } else if (isPlayerReady && !isScreenBusy()) {
      openSeriesModal(modal);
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

const isScreenBusy = () =>
  isSeriesModalOpening() || Boolean(getBlockingOverlay()) || touchState.isTouching || keyboard.isOpen();
