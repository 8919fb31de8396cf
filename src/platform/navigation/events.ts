import type {NavigationEvents, Unsubscribe} from './types';

type Listener<Name extends keyof NavigationEvents> = (event: NavigationEvents[Name]) => void;
type Listeners = {[Name in keyof NavigationEvents]: Set<Listener<Name>>};

const listeners: Listeners = {
  appLaunched: new Set(),
  componentDidAppear: new Set(),
  componentDidDisappear: new Set(),
  modalDismissed: new Set(),
  modalAttemptedToDismiss: new Set(),
  overlayAttemptedToDismiss: new Set(),
  commandIssued: new Set(),
  topBarButtonPressed: new Set(),
};

/** Events that last: who listens later hears of them all the same. */
const lasting: {[Name in keyof NavigationEvents]?: {event: NavigationEvents[Name]}} = {};

export function addListener<Name extends keyof NavigationEvents>(
  name: Name,
  listener: Listener<Name>,
): Unsubscribe {
  // Wrapped, so that the same function may listen twice and each subscription ends alone.
  const subscription: Listener<Name> = event => listener(event);
  listeners[name].add(subscription);
  const missed = lasting[name];
  if (missed) queueMicrotask(() => listeners[name].has(subscription) && listener(missed.event));
  return () => void listeners[name].delete(subscription);
}

export function emitSticky<Name extends keyof NavigationEvents>(name: Name, event: NavigationEvents[Name]) {
  emit(name, event);
  Object.assign(lasting, {[name]: {event}});
}

export function emit<Name extends keyof NavigationEvents>(name: Name, event: NavigationEvents[Name]) {
  for (const listener of listeners[name]) {
    try {
      listener(event);
    } catch (error) {
      // Reported as uncaught, but the others still hear of the event.
      setTimeout(() => {
        throw error;
      });
    }
  }
}
