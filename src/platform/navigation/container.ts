import {CommonActions, createNavigationContainerRef} from '@react-navigation/native';

import {emitTreeChanges} from './componentEvents';
import {emitSticky} from './events';
import {asTree, type Tree} from './tree';

export const containerRef = createNavigationContainerRef();

export const getCurrentTree = () => asTree(containerRef.isReady() ? containerRef.getRootState() : undefined);

let reportMounted: () => void;
let reportDrawn: (() => void) | undefined;

const untilMounted = () => new Promise<void>(resolve => (reportMounted = resolve));

/** Settles when everything asked for so far is on the screen. */
let lastChange = untilMounted();

export function handleContainerMounted() {
  reportMounted();
  emitSticky('appLaunched', undefined);
}

export function handleContainerUnmounted() {
  reportDrawn?.();
  lastChange = untilMounted();
}

/**
 * Changes are drawn one after another, each starting from what the last one left: navigators that have not finished
 * mounting would undo what is changed meanwhile.
 */
export function changeTree(change: (tree: Tree) => Tree): Promise<void> {
  const done = lastChange.then(() => {
    const tree = getCurrentTree();
    const next = change(tree);
    if (next === tree) return;
    return new Promise<void>(resolve => {
      reportDrawn = resolve;
      containerRef.dispatch({...CommonActions.reset(next), target: tree.key});
    });
  });
  lastChange = done.catch(() => {});
  return done;
}

export const waitForNavigation = () => lastChange;

/** Nobody waits longer, should the end of it never be told, in milliseconds. */
const maxPauseTime = 5000;

/** What is asked for from now on waits until the answer is called. */
export function pauseNavigation() {
  let release = () => {};
  const released = new Promise<void>(resolve => (release = resolve));
  setTimeout(release, maxPauseTime);
  lastChange = lastChange.then(() => released);
  return release;
}

const readers = new Set<() => void>();

export function onTreeRendered(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export function handleTreeRendered() {
  emitTreeChanges(getCurrentTree(), {byCommand: reportDrawn !== undefined});
  readers.forEach(reader => reader());
  reportDrawn?.();
  reportDrawn = undefined;
}
