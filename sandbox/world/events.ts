import type {StreamEventData} from '@/services/records';

export type WorldEvent = {
  [Name in keyof StreamEventData]: {
    stream: 'contest' | 'clientBackend';
    name: Name;
    data: StreamEventData[Name];
  };
}[keyof StreamEventData];

type Listener = (event: WorldEvent) => void;

/** What the live streams tell the clients. */
export class Events {
  private readonly listeners = new Set<Listener>();

  listen(listener: Listener) {
    this.listeners.add(listener);
  }

  tell<Name extends keyof StreamEventData>(name: Name, data: StreamEventData[Name]) {
    const stream = name === 'cbeContestUpdated' ? 'clientBackend' : 'contest';
    const event = {stream, name, data} as WorldEvent;
    this.listeners.forEach(listener => listener(event));
  }
}
