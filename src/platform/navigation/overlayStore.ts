import {useSyncExternalStore} from 'react';

import {emit} from './events';
import {createScreenInstance, getOptions, removeInstance, getScreenInstance} from './instances';
import type {ComponentEvent, ScreenLayout} from './types';

export type Overlay = {key: string; componentId: string};

/** The open overlays, from back to front. */
let overlays: readonly Overlay[] = [];
let renderCallbacks: (() => void)[] = [];
const listeners = new Set<() => void>();

export const getOverlays = () => overlays;

/** Calls the listener when an overlay opens, closes, or moves to the front. */
export function onOverlaysChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useOverlays = () => useSyncExternalStore(onOverlaysChange, getOverlays, getOverlays);

export const isOverlay = (id: string) => overlays.some(({key}) => key === id);

/** True for popups and drawers. False for banners, which leave the screens usable. */
export const interceptsTouches = ({key}: Overlay) => getOptions(key).overlay.interceptTouchOutside !== false;

/** Returns the status bar style of the topmost overlay that sets one. */
export const getOverlayStatusBarStyle = () =>
  overlays.map(({key}) => getOptions(key).statusBar.style).findLast(Boolean);

/** Returns the topmost overlay that blocks touches on the screens behind it. */
export const getBlockingOverlay = () => overlays.findLast(interceptsTouches);
export const useHasBlockingOverlay = () => useOverlays().some(interceptsTouches);

/** Asks an overlay to close, as the back button does. Drawers close, but popups wait for the player's choice. */
export const requestOverlayClose = ({componentId, key}: Overlay) =>
  emit('overlayAttemptedToDismiss', {componentId, instanceId: key});

export const closeDrawers = () => overlays.filter(interceptsTouches).forEach(requestOverlayClose);

let raiseCount = 0;

/** Moves all overlays to the front again, because iOS shows new modals in front of them. */
export function raiseOverlays() {
  raiseCount += 1;
  listeners.forEach(listener => listener());
}

/** Returns how many times `raiseOverlays` was called. Re-renders the caller after each call. */
export const useRaiseCount = () =>
  useSyncExternalStore(
    onOverlaysChange,
    () => raiseCount,
    () => raiseCount,
  );

/** Resolves when the overlays have rendered. */
function setOverlays(newOverlays: readonly Overlay[]): Promise<void> {
  return new Promise(resolve => {
    renderCallbacks.push(resolve);
    overlays = newOverlays;
    listeners.forEach(listener => listener());
  });
}

let renderedOverlays: readonly ComponentEvent[] = [];

/** Emits the events for opened and closed overlays, then resolves the commands that were waiting for this render. */
export function handleOverlaysRendered(newOverlays: readonly Overlay[]) {
  const previousOverlays = renderedOverlays;
  renderedOverlays = newOverlays.map(({key, componentId}) => {
    const previousOverlay = previousOverlays.find(({instanceId}) => instanceId === key);
    if (previousOverlay) return previousOverlay;
    return {componentId, instanceId: key, componentName: getScreenInstance(key).name, kind: 'screen'};
  });

  const closedOverlays = previousOverlays.filter(overlay => !renderedOverlays.includes(overlay));
  closedOverlays.forEach(overlay => {
    removeInstance(overlay.instanceId);
    emit('componentDidDisappear', overlay);
  });
  renderedOverlays
    .filter(overlay => !previousOverlays.includes(overlay))
    .forEach(overlay => emit('componentDidAppear', overlay));

  const callbacks = renderCallbacks;
  renderCallbacks = [];
  callbacks.forEach(callback => callback());
}

const isPersistent = ({key}: Overlay) => getOptions(key).overlay.isPersistent === true;

/** Resolves to the `componentId` of the new overlay. */
export async function addOverlay(layout: ScreenLayout) {
  const overlay = createScreenInstance(layout);
  // Persistent banners go behind other banners, but in front of popups and drawers.
  const index = isPersistent(overlay) ? overlays.findLastIndex(interceptsTouches) + 1 : overlays.length;
  // iOS shows new overlays in front. Raise all overlays to restore their order.
  if (index < overlays.length) raiseOverlays();
  await setOverlays([...overlays.slice(0, index), overlay, ...overlays.slice(index)]);
  return overlay.componentId;
}

export async function removeOverlay(id: string) {
  const overlay = overlays.findLast(({key, componentId}) => key === id || componentId === id);
  if (!overlay) throw new Error(`No overlay has the id "${id}".`);
  await setOverlays(overlays.filter(other => other !== overlay));
}

async function removeOverlaysExcept(isKept: (overlay: Overlay) => boolean) {
  if (overlays.every(isKept)) return;
  await setOverlays(overlays.filter(isKept));
}

/** Removes popups and drawers, but not banners. */
export const removeBlockingOverlays = () => removeOverlaysExcept(overlay => !interceptsTouches(overlay));

export const removeAllOverlays = () => removeOverlaysExcept(isPersistent);

/** Unlike `removeAllOverlays`, also removes persistent banners. */
export const clearOverlays = () => removeOverlaysExcept(() => false);
