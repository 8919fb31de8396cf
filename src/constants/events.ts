import {createEnum, type ValueOf} from './enums';

export const firebaseEventTypes = createEnum('contestPromotionsUpdated', 'loyaltyUserChanged');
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
