import {useSyncExternalStore} from 'react';

import {combineOptions, type FullOptions} from './options';
import {getComponent, getStaticOptions} from './registry';
import type {NavigationOptions, ScreenInputs, ScreenLayout} from './types';

/**
 * What a shown screen, stack or tabs has besides its place in the tree. It holds functions, which the tree may not.
 */
type Instance = {options: FullOptions; parent?: string};
type ScreenInstance = {componentId: string; name: string; inputs: ScreenInputs};

const instances = new Map<string, Instance>();
const screens = new Map<string, ScreenInstance>();
let defaultOptions = combineOptions({});
let created = 0;

/** Counts the changes of any options, which is what their readers compare. */
let version = 0;
const readers = new Set<() => void>();

function changed() {
  version += 1;
  readers.forEach(reader => reader());
}

export function onOptionsChange(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export function createInstance(
  name: string,
  options: NavigationOptions | undefined,
  parent?: string,
): string {
  created += 1;
  const key = `${name}#${created}`;
  instances.set(key, {options: combineOptions({}, options), parent});
  return key;
}

export function createScreen({id, name, inputs = {}, options}: ScreenLayout, parent?: string) {
  const key = createInstance(name, combineOptions(getStaticOptions(name, inputs) ?? {}, options), parent);
  const componentId = id ?? key;
  screens.set(key, {componentId, name, inputs});
  return {key, componentId};
}

export function removeInstance(key: string) {
  instances.delete(key);
  screens.delete(key);
}

export function getScreenInstance(key: string) {
  const screen = screens.get(key);
  if (!screen) throw new Error(`The screen "${key}" is gone.`);
  return {...screen, instanceId: key, Component: getComponent(screen.name)};
}

export function setDefaultOptions(options: NavigationOptions) {
  defaultOptions = combineOptions({}, options);
  changed();
}

export function mergeOptions(key: string, options: NavigationOptions) {
  const instance = instances.get(key);
  if (!instance) return;
  instances.set(key, {...instance, options: combineOptions(instance.options, options)});
  changed();
}

export function getOptions(key: string | undefined): FullOptions {
  const instance = key === undefined ? undefined : instances.get(key);
  return instance ? combineOptions(getOptions(instance.parent), instance.options) : defaultOptions;
}

/** Draws its reader again when options change anywhere, so read them in small components. */
export function useOptionsVersion() {
  return useSyncExternalStore(
    onOptionsChange,
    () => version,
    () => version,
  );
}

export function useOptions(key?: string): FullOptions {
  useOptionsVersion();
  return getOptions(key);
}
