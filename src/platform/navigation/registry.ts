import type {RegisteredComponent, ScreenInputs} from './types';

const loaders = new Map<string, () => RegisteredComponent>();
const loaded = new Map<string, RegisteredComponent>();

export function registerComponent(name: string, load: () => RegisteredComponent) {
  loaders.set(name, load);
  loaded.delete(name);
}

export function componentNamed(name: string): RegisteredComponent {
  const load = loaders.get(name);
  if (!load) throw new Error(`No component is registered as "${name}".`);
  const component = loaded.get(name) ?? load();
  loaded.set(name, component);
  return component;
}

export function staticOptions(name: string, inputs: ScreenInputs) {
  const {options} = componentNamed(name);
  return typeof options === 'function' ? options(inputs) : options;
}
