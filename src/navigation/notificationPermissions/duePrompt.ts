import dayjs from 'dayjs';

import {selectAccessToken, selectLastAskedNotifications, store} from '@/store';
import {withTimeout} from '@/utils/timing';

import {
  canShowOsPrompt,
  getActionForNotificationStatus,
  getStoredConsent,
  readNotificationStatus,
} from './notificationConsent';

/** Timeout in milliseconds. Short, because the check delays the screen that the player wants to open. */
const statusTimeout = 2000;

/** Returns whether at most `days` full days have passed since the last prompt. */
export function wasPromptedWithin(days: number) {
  const lastPromptTime = selectLastAskedNotifications(store.getState());
  if (!lastPromptTime) return false;
  const fullDays = Math.floor(dayjs().diff(lastPromptTime, 'hour') / 24);
  // Not `<=`, because `days` comes from a configuration that admins edit by hand. If it isn't a number, every comparison
  // is false, and `<=` would allow a prompt at each tap.
  return !(fullDays > days);
}

/**
 * Returns which prompt to show: the OS's, the app's own, or none. Returns `none` if at most `minDays` full days have
 * passed since the last prompt.
 */
export async function getDuePrompt(minDays: number): Promise<'os' | 'app' | 'none'> {
  const isSignedIn = Boolean(selectAccessToken(store.getState()));
  if (!isSignedIn || wasPromptedWithin(minDays)) return 'none';

  const status = await withTimeout(readNotificationStatus(), statusTimeout);
  if (canShowOsPrompt(status)) return 'os';
  const action = getActionForNotificationStatus(status, getStoredConsent());
  return action === 'request' ? 'app' : 'none';
}
