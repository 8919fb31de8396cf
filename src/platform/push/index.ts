import type {PushMessage} from '@/services/records';

import type {PermissionStatus} from '../permissions';
import {vendorService} from '../vendor';
import {sdk as noticesSdk} from './localNotifications';
import {sdk as permissionSdk} from './permission';
import {sdk} from './sdk';

type Unsubscribe = () => void;

/** The messaging service that brings notifications to this device. */
export interface Push {
  /** Names this device to the messaging service; none where it can't be reached. */
  getToken(): Promise<string | null>;
  onTokenRefresh(listener: (token: string) => void): Unsubscribe;
  /** A notification was tapped while the client was in the background. */
  onNotificationOpened(listener: (message: PushMessage) => void): Unsubscribe;
  /** The notification whose tap launched the client, told once. */
  getInitialNotification(): Promise<PushMessage | null>;
  /** A message arrived while the client is in front. */
  onMessage(listener: (message: PushMessage) => void): Unsubscribe;
  /** Takes messages that arrive in the background, where no screen may exist. */
  setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void;
}

/** Notices that the client itself puts into the system's list, on Android. */
export interface LocalNotifications {
  createChannel(channel: {id: string; name: string}): Promise<string>;
  display(notice: {channelId: string; title: string; body?: string}): Promise<void>;
}

/** Whether the system lets the client show alerts, badges and sounds. */
export interface NotificationPermission {
  check(): Promise<PermissionStatus>;
  /** Shows the system's question, if it may still be asked. */
  request(): Promise<PermissionStatus>;
}

export const push = vendorService<Push>('push', sdk);
export const localNotifications = vendorService<LocalNotifications>('notices', noticesSdk);
export const notificationPermission = vendorService<NotificationPermission>(
  'notificationPermission',
  permissionSdk,
);
