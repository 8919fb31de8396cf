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

/** Returns whether more than `minDays` full days have passed since the last prompt. */
export function isPromptDue(minDays: number) {
  const lastPromptTime = selectLastAskedNotifications(store.getState());
  if (!lastPromptTime) return true;
  const fullDays = Math.floor(dayjs().diff(lastPromptTime, 'hour') / 24);
  return fullDays > minDays;
}

/**
 * Returns which prompt to show: the OS's, the app's own, or none. Returns `none` if at most `minDays` full days have
 * passed since the last prompt.
 */
export async function getDuePrompt(minDays: number): Promise<'os' | 'app' | 'none'> {
  const isSignedIn = Boolean(selectAccessToken(store.getState()));
  if (!isSignedIn || !isPromptDue(minDays)) return 'none';

  const status = await withTimeout(readNotificationStatus(), statusTimeout);
  if (canShowOsPrompt(status)) return 'os';
  const action = getActionForNotificationStatus(status, getStoredConsent());
  return action === 'request' ? 'app' : 'none';
}
