/**
 * Stores the names, inputs, and options of open screens by route key. Inputs and options can contain functions, but
 * React Navigation's state must be serializable.
 */
import {useSyncExternalStore} from 'react';

import {combineOptions, type FullOptions} from './options';
import {getComponent, getStaticOptions} from './registry';
import type {NavigationOptions, ScreenInputs, ScreenLayout} from './types';

/** A screen, a stack, or the tabs. Missing options are inherited from the instance with the key `parent`. */
type Instance = {options: FullOptions; parent?: string};
type ScreenInstance = {componentId: string; name: string; inputs: ScreenInputs};

const instances = new Map<string, Instance>();
const screens = new Map<string, ScreenInstance>();
let defaultOptions = combineOptions({});
let instanceCount = 0;

/** Snapshot for `useSyncExternalStore`. Increases whenever options change. */
let optionsVersion = 0;
const listeners = new Set<() => void>();

function notifyOptionsChange() {
  optionsVersion += 1;
  listeners.forEach(listener => listener());
}

export function onOptionsChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Returns the route key of the new instance. */
export function createInstance(
  name: string,
  options: NavigationOptions | undefined,
  parent?: string,
): string {
  instanceCount += 1;
  const key = `${name}#${instanceCount}`;
  instances.set(key, {options: combineOptions({}, options), parent});
  return key;
}

export function createScreenInstance({id, name, inputs = {}, options}: ScreenLayout, parent?: string) {
  const staticOptions = getStaticOptions(name, inputs) ?? {};
  const key = createInstance(name, combineOptions(staticOptions, options), parent);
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
  if (!screen) throw new Error(`The screen "${key}" has closed.`);
  return {...screen, instanceId: key, Component: getComponent(screen.name)};
}

export function setDefaultOptions(options: NavigationOptions) {
  defaultOptions = combineOptions({}, options);
  notifyOptionsChange();
}

export function mergeOptions(key: string, options: NavigationOptions) {
  const instance = instances.get(key);
  if (!instance) return;
  instances.set(key, {...instance, options: combineOptions(instance.options, options)});
  notifyOptionsChange();
}

/** Returns the options of a screen, merged with those of its stack, its tabs, and the defaults. */
export function getOptions(key: string | undefined): FullOptions {
  const instance = key === undefined ? undefined : instances.get(key);
  return instance ? combineOptions(getOptions(instance.parent), instance.options) : defaultOptions;
}

/** Re-renders the caller when the options of any screen change, so use it only in small components. */
export function useOptionsVersion() {
  return useSyncExternalStore(
    onOptionsChange,
    () => optionsVersion,
    () => optionsVersion,
  );
}

/** Returns the default options if `key` is omitted. */
export function useOptions(key?: string): FullOptions {
  useOptionsVersion();
  return getOptions(key);
}
