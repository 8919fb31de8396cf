/*
 * Maps names to components that load when first needed. The loaded component is kept until its
 * name is registered again.
 */
import type {RegisteredComponent, ScreenInputs} from './types';

const loaders = new Map<string, () => RegisteredComponent>();
const loaded = new Map<string, RegisteredComponent>();

export function registerComponent(name: string, load: () => RegisteredComponent) {
  loaders.set(name, load);
  loaded.delete(name);
}

export function getComponent(name: string): RegisteredComponent {
  const load = loaders.get(name);
  if (!load) throw new Error(`No component is registered as "${name}".`);
  const component = loaded.get(name) ?? load();
  loaded.set(name, component);
  return component;
}

export function getStaticOptions(name: string, inputs: ScreenInputs) {
  const {options} = getComponent(name);
  // Options given as a function are computed from the inputs of the screen being created.
  return typeof options === 'function' ? options(inputs) : options;
}
