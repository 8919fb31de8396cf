import {recordFailure} from './errors';

type Handler<Values extends unknown[]> = (...values: Values) => void;

/** Carries events between parts of the client that don't call each other. */
export function createEmitter<Events extends Record<string, unknown[]> = Record<string, any[]>>() {
  // Names come from outside too: "constructor" must find nothing here. The lists are replaced and never
  // changed, so a handler that unsubscribes while an event goes round doesn't make another one miss it.
  const handlers: {[Name in keyof Events]?: Handler<Events[Name]>[]} = Object.create(null);

  function on<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    handlers[name] = [...(handlers[name] ?? []), handler];
  }

  /** Ends one subscription of that very handler. */
  function off<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    const ended = handlers[name]?.indexOf(handler);
    handlers[name] = handlers[name]?.filter((_, index) => index !== ended);
  }

  function emit<Name extends keyof Events>(name: Name, ...values: Events[Name]) {
    handlers[name]?.forEach(handler => {
      try {
        handler(...values);
      } catch (cause) {
        recordFailure(cause);
      }
    });
  }

  return {on, off, emit, addListener: on, removeListener: off};
}
