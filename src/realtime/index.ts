export {firebaseEventEmitter, internalEventEmitter, sseEventEmitter} from './emitters';
export {REALTIME_EVENTS, type RealtimeEvents} from './events';
export {pushNotificationListeners} from './pushNotificationListeners';
export {useEmitterListener} from './useEmitterListener';
export {useSSEListener} from './useSSEListener';
