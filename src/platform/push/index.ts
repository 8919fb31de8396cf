import type {PushMessage} from '@/services/records';

import type {PermissionStatus} from '../permissions';
import {vendorService} from '../vendor';
import {sdk as localNotificationsSdk} from './localNotifications';
import {sdk as permissionSdk} from './permission';
import {sdk} from './sdk';

type Unsubscribe = () => void;

export interface Push {
  /** Returns null if the push service is unavailable. */
  getToken(): Promise<string | null>;
  onTokenRefresh(listener: (token: string) => void): Unsubscribe;
  /** Calls the listener when the player taps a notification while the app is in the background. */
  onNotificationOpened(listener: (message: PushMessage) => void): Unsubscribe;
  /** Returns the notification that launched the app. Later calls return null. */
  getInitialNotification(): Promise<PushMessage | null>;
  /** Calls the listener when a message arrives while the app is in the foreground. */
  onMessage(listener: (message: PushMessage) => void): Unsubscribe;
  /** Sets a handler for messages that arrive in the background, when there may be no mounted screens. */
  setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void;
}

/** Notifications that the app creates itself. Only works on Android. */
export interface LocalNotifications {
  createChannel(channel: {id: string; name: string}): Promise<string>;
  display(notification: {channelId: string; title: string; body?: string}): Promise<void>;
}

/** Permission to show notifications and badges, and to play sounds. */
export interface NotificationPermission {
  check(): Promise<PermissionStatus>;
  /** Shows the system dialog, unless the permission is blocked. */
  request(): Promise<PermissionStatus>;
}

export const push = vendorService<Push>('push', sdk);
export const localNotifications = vendorService<LocalNotifications>('notices', localNotificationsSdk);
export const notificationPermission = vendorService<NotificationPermission>(
  'notificationPermission',
  permissionSdk,
);
