import {Notifications} from '@/constants/events';
import {localNotifications, push} from '@/platform/push';
import type {PushMessage} from '@/services/records';
import {isAndroid} from '@/utils/platform';

/** Displays data-only messages as notifications. Android displays all other messages automatically. */
export async function onBackgroundMessage({data, notification}: PushMessage) {
  if (notification || !data?.title) return;
  const channelId = await localNotifications.createChannel({
    id: Notifications.ANDROID_CHANNEL_ID,
    name: Notifications.ANDROID_CHANNEL_NAME,
  });
  await localNotifications.display({channelId, title: data.title, body: data.body});
}

/** Call this at startup, not in a component, because push messages can start the app without opening a screen. */
export function pushNotificationListeners() {
  if (isAndroid()) push.setBackgroundMessageHandler(onBackgroundMessage);
}
