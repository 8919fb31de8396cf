import {CommonActions, createNavigationContainerRef} from '@react-navigation/native';

import {emitTreeChanges} from './componentEvents';
import {emitSticky} from './events';
import {asTree, type Tree} from './tree';

export const containerRef = createNavigationContainerRef();

export const getCurrentTree = () => asTree(containerRef.isReady() ? containerRef.getRootState() : undefined);

let resolveMounted: () => void;
/** Set while a command waits for its change to render. */
let resolveRendered: (() => void) | undefined;

const waitForMount = () => new Promise<void>(resolve => (resolveMounted = resolve));

/** Resolves when the container has mounted and all previous changes have rendered. */
let previousChanges = waitForMount();

export function handleContainerMounted() {
  resolveMounted();
  emitSticky('appLaunched', undefined);
}

export function handleContainerUnmounted() {
  resolveRendered?.();
  previousChanges = waitForMount();
}

/**
 * Changes the navigation state, and resolves when the change has rendered. Each change waits for the previous one,
 * because navigators that are still mounting would undo it.
 */
export function changeTree(change: (tree: Tree) => Tree): Promise<void> {
  const result = previousChanges.then(() => {
    const tree = getCurrentTree();
    const newTree = change(tree);
    if (newTree === tree) return;
    return new Promise<void>(resolve => {
      resolveRendered = resolve;
      containerRef.dispatch({...CommonActions.reset(newTree), target: tree.key});
    });
  });
  previousChanges = result.catch(() => {});
  return result;
}

export const waitForNavigation = () => previousChanges;

/** Maximum pause in milliseconds, in case the caller never resumes navigation. */
const maxPauseTime = 5000;

/** Delays all further navigation commands until the returned function is called. */
export function pauseNavigation() {
  let resume = () => {};
  const resumed = new Promise<void>(resolve => (resume = resolve));
  setTimeout(resume, maxPauseTime);
  previousChanges = previousChanges.then(() => resumed);
  return resume;
}

const listeners = new Set<() => void>();

/** Calls the listener each time React has rendered a new navigation state. */
export function onTreeRendered(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function handleTreeRendered() {
  emitTreeChanges(getCurrentTree());
  listeners.forEach(listener => listener());
  resolveRendered?.();
  resolveRendered = undefined;
}
