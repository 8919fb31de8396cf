import {recordFailure} from './errors';

type Handler<Values extends unknown[]> = (...values: Values) => void;

/** Carries events between parts of the client that don't call each other. */
export class NamedEventEmitter<Events extends Record<string, unknown[]> = Record<string, any[]>> {
  // Names come from outside too: "constructor" must find nothing here. The lists are replaced and never
  // changed, so a handler that unsubscribes while an event goes round doesn't make another one miss it.
  private handlers: {[Name in keyof Events]?: Handler<Events[Name]>[]} = Object.create(null);

  on<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    this.handlers[name] = [...(this.handlers[name] ?? []), handler];
  }

  /** Ends one subscription of that very handler. */
  off<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    const ended = this.handlers[name]?.indexOf(handler);
    this.handlers[name] = this.handlers[name]?.filter((_, index) => index !== ended);
  }

  emit<Name extends keyof Events>(name: Name, ...values: Events[Name]) {
    this.handlers[name]?.forEach(handler => {
      try {
        handler(...values);
      } catch (cause) {
        recordFailure(cause);
      }
    });
  }

  addListener = this.on;
  removeListener = this.off;
}
