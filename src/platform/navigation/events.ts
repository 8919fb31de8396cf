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
  topBarButtonPressed: new Set(),
};

/** Events that are replayed to new listeners. */
const stickyEvents: {[Name in keyof NavigationEvents]?: {event: NavigationEvents[Name]}} = {};

export function addListener<Name extends keyof NavigationEvents>(
  name: Name,
  listener: Listener<Name>,
): Unsubscribe {
  // Wrap the listener so that the same function can subscribe twice and unsubscribe separately.
  const subscription: Listener<Name> = event => listener(event);
  listeners[name].add(subscription);

  const stickyEvent = stickyEvents[name];
  if (stickyEvent) {
    queueMicrotask(() => {
      const isSubscribed = listeners[name].has(subscription);
      if (isSubscribed) listener(stickyEvent.event);
    });
  }
  return () => void listeners[name].delete(subscription);
}

/** Emits an event, and replays it to listeners that subscribe later. */
export function emitSticky<Name extends keyof NavigationEvents>(name: Name, event: NavigationEvents[Name]) {
  emit(name, event);
  Object.assign(stickyEvents, {[name]: {event}});
}

export function emit<Name extends keyof NavigationEvents>(name: Name, event: NavigationEvents[Name]) {
  for (const listener of listeners[name]) {
    try {
      listener(event);
    } catch (error) {
      // Throw the error later so that the other listeners still receive the event.
      setTimeout(() => {
        throw error;
      });
    }
  }
}
