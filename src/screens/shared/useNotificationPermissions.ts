/*
 * Checks the notification permission, decides whether a prompt is due, and requests it. The time
 * check applies only to `handleLoginScreenNotification`; calling `triggerPushNotificationPopup`
 * directly prompts regardless of when the player was last asked.
 */
import dayjs from 'dayjs';

import {GAEvents} from '@/constants/analytics';
import {notificationPermission} from '@/platform/push';
import {useGoogleAnalyticsService} from '@/services';
import {selectLastAskedNotifications, store, useAppDispatch} from '@/store';
import {setAskedNotifications} from '@/store/settings';

/** Decides when players are asked whether they want notifications. */
export function useNotificationPermissions() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();

  const triggerPushNotificationPopup = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_POP_UP_TRIGGERED);
    const status = await notificationPermission.request();
    // Runs only after the request resolves, so a rejected request isn't recorded as asked.
    dispatch(setAskedNotifications());
    return status;
  };

  /** Visitors are asked at most every other day. */
  const handleLoginScreenNotification = async () => {
    const status = await notificationPermission.check();
    const lastAsked = selectLastAskedNotifications(store.getState());
    // `diff` drops fractions of a day: after 47 hours it gives 1, which isn't due, and after 48
    // hours 2, which is.
    const isDue = !lastAsked || dayjs().diff(lastAsked, 'day') > 1;
    if (isDue && status === 'denied') await triggerPushNotificationPopup();
  };

  return {triggerPushNotificationPopup, handleLoginScreenNotification};
}
