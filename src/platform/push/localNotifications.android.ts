/*
 * Creates Android notification channels and displays notifications on them through
 * `expo-notifications`.
 */
import {AndroidImportance, scheduleNotificationAsync, setNotificationChannelAsync} from 'expo-notifications';

import type {LocalNotifications} from './index';

export const sdk: LocalNotifications = {
  async createChannel({id, name}) {
    const channel = await setNotificationChannelAsync(id, {name, importance: AndroidImportance.DEFAULT});
    // The result can be null, so fall back to the requested ID.
    return channel?.id ?? id;
  },
  async display({channelId, title, body}) {
    // A trigger with only a channel has no time, so the notification appears immediately.
    await scheduleNotificationAsync({content: {title, body}, trigger: {channelId}});
  },
};
