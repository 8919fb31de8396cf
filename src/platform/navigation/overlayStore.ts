import {useSyncExternalStore} from 'react';

import {emit} from './events';
import {createScreen, getOptions, removeInstance, getScreenInstance} from './instances';
import type {ComponentEvent, ScreenLayout} from './types';

export type Overlay = {key: string; componentId: string};

let overlays: readonly Overlay[] = [];
let waitingForCommit: (() => void)[] = [];
const readers = new Set<() => void>();

const shownOverlays = () => overlays;

export function onOverlaysChange(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useOverlays = () => useSyncExternalStore(onOverlaysChange, shownOverlays, shownOverlays);

export const isOverlay = (id: string) => overlays.some(({key}) => key === id);

export const interceptsTouches = ({key}: Overlay) => getOptions(key).overlay.interceptTouchOutside !== false;

/** What the status bar looks like above the topmost overlay that reaches beneath it. */
export const getOverlayStatusBarStyle = () =>
  overlays.map(({key}) => getOptions(key).statusBar.style).findLast(Boolean);

/** The topmost overlay that keeps the player from the screens. */
export const getCoveringOverlay = () => overlays.findLast(interceptsTouches);
export const useIsCoveredByOverlay = () => useOverlays().some(interceptsTouches);

/** As a back button does: drawers close, popups stay until they are answered. */
export const requestOverlayClose = ({componentId, key}: Overlay) =>
  emit('overlayAttemptedToDismiss', {componentId, instanceId: key});

export const closeDrawers = () => overlays.filter(interceptsTouches).forEach(requestOverlayClose);

let raised = 0;

/** Modals on iOS come to lie above the overlays that are there already. */
export function raiseOverlays() {
  raised += 1;
  readers.forEach(reader => reader());
}

/** How often they had to be raised. */
export const useRaiseCount = () =>
  useSyncExternalStore(
    onOverlaysChange,
    () => raised,
    () => raised,
  );

/** Resolves when the overlays are on the screen. */
function show(next: readonly Overlay[]): Promise<void> {
  return new Promise(resolve => {
    waitingForCommit.push(resolve);
    overlays = next;
    readers.forEach(reader => reader());
  });
}

let committed: readonly ComponentEvent[] = [];

export function handleOverlaysRendered(drawn: readonly Overlay[]) {
  const before = committed;
  committed = drawn.map(
    ({key, componentId}) =>
      before.find(({instanceId}) => instanceId === key) ?? {
        componentId,
        instanceId: key,
        componentName: getScreenInstance(key).name,
        kind: 'screen',
      },
  );
  const gone = before.filter(overlay => !committed.includes(overlay));
  gone.forEach(overlay => {
    removeInstance(overlay.instanceId);
    emit('componentDidDisappear', overlay);
  });
  committed
    .filter(overlay => !before.includes(overlay))
    .forEach(overlay => emit('componentDidAppear', overlay));

  const commands = waitingForCommit;
  waitingForCommit = [];
  commands.forEach(resolve => resolve());
}

const isLasting = ({key}: Overlay) => getOptions(key).overlay.isPersistent === true;

export async function addOverlay(layout: ScreenLayout) {
  const overlay = createScreen(layout);
  // Banners hide each other. One that lasts goes beneath the others: it can still be read when they are gone.
  const place = isLasting(overlay) ? overlays.findLastIndex(interceptsTouches) + 1 : overlays.length;
  if (place < overlays.length) raiseOverlays();
  await show([...overlays.slice(0, place), overlay, ...overlays.slice(place)]);
  return overlay.componentId;
}

export async function removeOverlay(id: string) {
  const overlay = overlays.findLast(({key, componentId}) => key === id || componentId === id);
  if (!overlay) throw new Error(`No overlay has the id "${id}".`);
  await show(overlays.filter(other => other !== overlay));
}

async function keepOverlays(stays: (overlay: Overlay) => boolean) {
  if (!overlays.every(stays)) await show(overlays.filter(stays));
}

/** Those that keep the player from the screens. */
export const removeCoveringOverlays = () => keepOverlays(overlay => !interceptsTouches(overlay));

export const removeAllOverlays = () => keepOverlays(isLasting);

export const clearOverlays = () => keepOverlays(() => false);
