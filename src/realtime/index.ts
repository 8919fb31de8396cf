export {firebaseEventEmitter, internalEventEmitter, sseEventEmitter} from './emitters';
export {pushNotificationListeners} from './pushNotificationListeners';
