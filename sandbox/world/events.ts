/*
 * Relays events from the simulated world to whatever has registered, without keeping any history.
 * Listeners run synchronously inside the emit call, in the order they were added, so one added
 * later misses earlier events.
 */
import {streamEvents, type StreamName, type StreamPayloads} from '@/realtime/events';
import type {PushEventData} from '@/services/records';

export type WorldEvent = {stream: StreamName; name: keyof StreamPayloads; data: unknown};

/**
 * Inverts `streamEvents` from stream-to-names into name-to-stream, so `emit` can find the stream
 * by event name. If two streams shared a name, the later one would win.
 */
const streamsByEventName = Object.fromEntries(
  Object.entries(streamEvents).flatMap(([stream, events]) =>
    Object.values<string>(events).map(name => [name, stream]),
  ),
) as Record<keyof StreamPayloads, StreamName>;

/** Sent to all players if `playerId` is missing. */
export type WorldPush = {playerId?: string; eventType: keyof PushEventData; data: string};

/** Passes live events and push messages to the listeners that send them to the app. */
export class Events {
  private readonly listeners = new Set<(event: WorldEvent) => void>();
  private readonly pushListeners = new Set<(push: WorldPush) => void>();

  addListener(listener: (event: WorldEvent) => void) {
    this.listeners.add(listener);
  }

  emit<Name extends keyof StreamPayloads>(name: Name, data: StreamPayloads[Name]) {
    this.listeners.forEach(listener => listener({stream: streamsByEventName[name], name, data}));
  }

  addPushListener(listener: (push: WorldPush) => void) {
    this.pushListeners.add(listener);
  }

  emitPush<Name extends keyof PushEventData>(eventType: Name, data: PushEventData[Name], playerId?: string) {
    // Serialized once, so all push listeners receive the same object and the same JSON string.
    const push = {playerId, eventType, data: JSON.stringify(data)};
    this.pushListeners.forEach(listener => listener(push));
  }
}
