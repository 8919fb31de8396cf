import type {PushEventData, StreamEventData} from '@/services/records';

export type WorldEvent = {
  [Name in keyof StreamEventData]: {
    stream: 'contest' | 'clientBackend';
    name: Name;
    data: StreamEventData[Name];
  };
}[keyof StreamEventData];

/** A message of the notification service, to one player or to all. */
export type WorldPush = {playerId?: string; eventType: keyof PushEventData; data: string};

/** What clients are told without asking. */
export class Events {
  private readonly listeners = new Set<(event: WorldEvent) => void>();
  private readonly pushListeners = new Set<(push: WorldPush) => void>();

  listen(listener: (event: WorldEvent) => void) {
    this.listeners.add(listener);
  }

  tell<Name extends keyof StreamEventData>(name: Name, data: StreamEventData[Name]) {
    const stream = name === 'cbeContestUpdated' ? 'clientBackend' : 'contest';
    const event = {stream, name, data} as WorldEvent;
    this.listeners.forEach(listener => listener(event));
  }

  listenToPushes(listener: (push: WorldPush) => void) {
    this.pushListeners.add(listener);
  }

  push<Name extends keyof PushEventData>(eventType: Name, data: PushEventData[Name], playerId?: string) {
    const push = {playerId, eventType, data: JSON.stringify(data)};
    this.pushListeners.forEach(listener => listener(push));
  }
}
