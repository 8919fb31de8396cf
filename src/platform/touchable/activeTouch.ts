/**
 * The control where the latest mouse press or touch started, if any.
 *
 * When a touch ends, browsers click the element under the finger, even if the layout changed during the touch. On iOS
 * and Android, a tap always belongs to the control where the touch started. This module does the same in browsers. The
 * events arrive in this order:
 *
 * 1. `pointerdown`: clears `control`. Then the `onPointerDown` of the touched control sets it.
 * 2. `mousedown`: would focus the element under the finger. Prevented if it isn't the touched control.
 * 3. `click`: redirected to the touched control if another element was clicked.
 */
export const activeTouch: {control?: HTMLElement} = {};

function clearControl() {
  activeTouch.control = undefined;
}

function preventFocusOutsideControl(event: MouseEvent) {
  const {control} = activeTouch;
  if (control && !control.contains(event.target as Node)) event.preventDefault();
}

function redirectClick(event: PointerEvent) {
  const {control} = activeTouch;
  if (event.pointerType !== 'touch' || !control || control.contains(event.target as Node)) return;
  event.stopPropagation();
  event.preventDefault();
  if (control.isConnected) control.click();
}

globalThis.document?.addEventListener('pointerdown', clearControl, true);
globalThis.document?.addEventListener('mousedown', preventFocusOutsideControl, true);
globalThis.document?.addEventListener('click', redirectClick as (event: Event) => void, true);
