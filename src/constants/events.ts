/*
 * Defines the event names that the app listens for, and the Android notification channel. The push
 * event table is typed against `PushEventData`, so a key of that type that is missing from the
 * `createEnum` call is a compile error.
 */
import type {PushEventData} from '@/services/records';

import {createEnum, type ValueOf} from './enums';

/** The events for one player. The app ignores push messages with other event types. */
export const firebaseEventTypes: {readonly [Name in keyof PushEventData]: Name} = createEnum(
  'contestPromotionsUpdated',
  'loyaltyUserChanged',
);
/**
 * Shares its name with the table, so one import gives both the values and their union type.
 */
export type firebaseEventTypes = ValueOf<typeof firebaseEventTypes>;

export const InternalEventTypes = createEnum(
  'deviceLocationChanged',
  'multiLineEntrySubmitted',
  'wheelsEntrySubmitted',
  'invalidQuestionForUser',
  'withdrawalMade',
  'ownLimitChanged',
  'rewardsAskedFor',
);
export type InternalEventTypes = ValueOf<typeof InternalEventTypes>;

export const Notifications = {
  ANDROID_CHANNEL_ID: 'zarn-dfs',
  ANDROID_CHANNEL_NAME: 'Zarn DFS Push Notifications',
} as const;
