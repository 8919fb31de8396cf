import {navigation} from '@/platform/navigation';
import {touchState} from '@/platform/navigation/touches';
import {getModalId} from '@/utils/modals';

import {openModalV2, type ModalScreen} from './modals';

/**
 * Modals opened by `openWhenIdle` can form a series: when the player closes one, the next one opens immediately. The
 * series ends when the player touches the screen or leaves the app.
 */
let lastCloseTime = -Infinity;

export const isInModalSeries = () => lastCloseTime > touchState.lastTouchStart;

export const endModalSeries = () => {
  lastCloseTime = -Infinity;
};

let isOpening = false;
export const isSeriesModalOpening = () => isOpening;

export function openSeriesModal(modal: ModalScreen) {
  const unsubscribe = navigation.addListener('modalDismissed', ({stackId}) => {
    if (stackId !== getModalId(modal.screen)) return;
    unsubscribe();
    lastCloseTime = performance.now();
  });
  isOpening = true;
  openModalV2(modal);
  void navigation.waitForNavigation().then(() => (isOpening = false));
}
