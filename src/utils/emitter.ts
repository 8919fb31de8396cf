import {reportError} from './reportError';

type Handler<Values extends unknown[]> = (...values: Values) => void;

/** Sends events between modules that don't import each other. */
export class NamedEventEmitter<Events extends Record<string, unknown[]> = Record<string, any[]>> {
  // The object has no prototype, because servers can send event names such as "constructor". Each change creates a new
  // list so that handlers can unsubscribe during an event.
  private handlers: {[Name in keyof Events]?: Handler<Events[Name]>[]} = Object.create(null);

  on<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    this.handlers[name] = [...(this.handlers[name] ?? []), handler];
  }

  /** Removes one subscription, even if the handler has several. */
  off<Name extends keyof Events>(name: Name, handler: Handler<Events[Name]>) {
    const removedIndex = this.handlers[name]?.indexOf(handler);
    this.handlers[name] = this.handlers[name]?.filter((_, index) => index !== removedIndex);
  }

  emit<Name extends keyof Events>(name: Name, ...values: Events[Name]) {
    this.handlers[name]?.forEach(handler => {
      try {
        handler(...values);
      } catch (error) {
        reportError(error);
      }
    });
  }

  addListener = this.on;
  removeListener = this.off;
}
