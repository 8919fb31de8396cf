import type {ComponentType} from 'react';

import type {RegisteredComponent, ScreenInputs} from './types';

type Registration = {Component: ComponentType<any>; bare: RegisteredComponent};

const registrations = new Map<string, Registration>();

export function registerComponent(
  name: string,
  wrapped: () => ComponentType<any>,
  bare: RegisteredComponent,
) {
  registrations.set(name, {Component: wrapped(), bare});
}

function registered(name: string): Registration {
  const registration = registrations.get(name);
  if (!registration) throw new Error(`No component is registered as "${name}".`);
  return registration;
}

export const componentNamed = (name: string) => registered(name).Component;

export function staticOptions(name: string, inputs: ScreenInputs) {
  const {options} = registered(name).bare;
  return typeof options === 'function' ? options(inputs) : options;
}
