import type {InternalEventTypes} from '@/constants/events';
import type {PushEventData} from '@/services/records';
import {NamedEventEmitter} from '@/utils/emitter';
import type {DeviceLocation} from '@/utils/location';

import type {RealtimeEvents} from './events';

/** Events of the live streams; screens listen through `useSSEListener`. */
export const sseEventEmitter = new NamedEventEmitter<RealtimeEvents>();

type PushEvents = {[Name in keyof PushEventData]: [data: PushEventData[Name]]};

/** Data messages of push notifications that arrive while the client is in front. */
export const firebaseEventEmitter = new NamedEventEmitter<PushEvents>();

type InternalEvents = Omit<Record<InternalEventTypes, []>, 'deviceLocationChanged' | 'withdrawalMade'> & {
  deviceLocationChanged: [DeviceLocation];
  /** Found after its page had stopped waiting for it. */
  withdrawalMade: [withdrawalId: string];
};

/** Events between screens that do not know each other. */
export const internalEventEmitter = new NamedEventEmitter<InternalEvents>();
