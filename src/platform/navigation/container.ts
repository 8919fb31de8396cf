import {CommonActions, createNavigationContainerRef} from '@react-navigation/native';

import {reportTree} from './changes';
import {emit} from './events';
import {asTree, type Tree} from './tree';

export const containerRef = createNavigationContainerRef();

let isReady = false;
let waitingForContainer: (() => void)[] = [];
let waitingForCommit: (() => void)[] = [];

export function containerMounted() {
  isReady = true;
  const commands = waitingForContainer;
  waitingForContainer = [];
  commands.forEach(command => command());
  emit('appLaunched', undefined);
}

export function containerUnmounted() {
  isReady = false;
}

/** Runs at once, or in turn as soon as there is a container to act on. */
export function whenReady(command: () => void) {
  if (isReady) command();
  else waitingForContainer.push(command);
}

export const currentTree = () => asTree(containerRef.getRootState());

/** Resolves when the changed tree is on the screen. */
export function changeTree(change: (tree: Tree) => Tree): Promise<void> {
  return new Promise((resolve, reject) => {
    whenReady(() => {
      try {
        const tree = currentTree();
        const next = change(tree);
        if (next === tree) return resolve();
        waitingForCommit.push(resolve);
        containerRef.dispatch({...CommonActions.reset(next), target: tree.key});
      } catch (error) {
        reject(error);
      }
    });
  });
}

const readers = new Set<(tree: Tree) => void>();

export function onTreeCommitted(reader: (tree: Tree) => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export function treeCommitted() {
  const commands = waitingForCommit;
  waitingForCommit = [];
  const tree = currentTree();
  reportTree(tree, {byCommand: commands.length > 0});
  readers.forEach(reader => reader(tree));
  commands.forEach(resolve => resolve());
}
