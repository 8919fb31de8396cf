import {appState} from '@/platform/appState';
import {keyboard} from '@/platform/keyboard';
import {navigation} from '@/platform/navigation';
import {getCoveringOverlay} from '@/platform/navigation/overlayStore';
import {touchState} from '@/platform/navigation/touches';
import {getModalId} from '@/utils/modals';
import {sleep} from '@/utils/timing';

import {openModalV2, type ModalScreen} from './modals';

const checkInterval = 200;

let isOpening = false;
let lastClosed = -Infinity;

/** One that was just closed may be followed by the next at once: the player has done nothing else yet. */
function isIdle(pause: number, arrival: number) {
  if (touchState.isTouching || keyboard.isOpen()) return false;
  return (
    lastClosed > touchState.lastTouchStart ||
    performance.now() - Math.max(arrival, touchState.lastTouchEnd) > pause
  );
}

const anythingAppears = () =>
  new Promise<void>(resolve => {
    const stop = navigation.addListener('componentDidAppear', () => {
      stop();
      resolve();
    });
  });

function open(page: ModalScreen) {
  const stop = navigation.addListener('modalDismissed', ({stackId}) => {
    if (stackId !== getModalId(page.screen)) return;
    stop();
    lastClosed = performance.now();
  });
  isOpening = true;
  openModalV2(page);
  void navigation.waitForNavigation().then(() => (isOpening = false));
}

export type OpenConditions = {
  /** The screen that the player was at, by either of its ids. */
  screenId: string | undefined;
  /** Asked until it opens: meanwhile the player may have left, or have done what the page is about. */
  isStillRelevant: () => boolean;
  /** Who has touched the screen or come back to it more recently, in milliseconds, is about to touch it. */
  minIdleTime?: number;
};

/**
 * Opens what the player hasn't asked for without coming in their way: only above the screen where it belongs, with
 * nothing else open there, and while no finger or keyboard is in use. Until then it waits. Resolves to whether it was
 * opened.
 */
export async function openWhenIdle(
  page: ModalScreen,
  {screenId, isStillRelevant, minIdleTime = 1000}: OpenConditions,
) {
  let arrival = -Infinity;
  while (screenId && isStillRelevant() && navigation.isOpen(screenId)) {
    if (!navigation.isOnTop(screenId)) {
      await anythingAppears();
      arrival = performance.now();
      // Whoever closes a page may be on the way to another.
      await sleep(checkInterval);
    } else if (appState.current() !== 'active') {
      // The system asks something, or the player is elsewhere.
      await sleep(checkInterval);
      arrival = performance.now();
      lastClosed = -Infinity;
    } else if (isOpening || getCoveringOverlay() || !isIdle(minIdleTime, arrival)) await sleep(checkInterval);
    else {
      open(page);
      return true;
    }
  }
  return false;
}
