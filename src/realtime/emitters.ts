import type {InternalEventTypes} from '@/constants/events';
import type {PushEventData} from '@/services/records';
import {NamedEventEmitter} from '@/utils/emitter';
import type {DeviceLocation} from '@/utils/location';

import type {RealtimeEvents} from './events';

/** Emits live events. Components listen with `useSSEListener`. */
export const sseEventEmitter = new NamedEventEmitter<RealtimeEvents>();

type PushEvents = {[Name in keyof PushEventData]: [data: PushEventData[Name]]};

/** Emits the data of push messages that arrive while the app is in the foreground. */
export const firebaseEventEmitter = new NamedEventEmitter<PushEvents>();

type InternalEvents = Omit<Record<InternalEventTypes, []>, 'deviceLocationChanged' | 'withdrawalMade'> & {
  deviceLocationChanged: [DeviceLocation];
  /** Emitted when an unconfirmed withdrawal turns out to be completed. */
  withdrawalMade: [withdrawalId: string];
};

/** Emits events between screens so that they don't have to import each other. */
export const internalEventEmitter = new NamedEventEmitter<InternalEvents>();
