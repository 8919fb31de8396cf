import type {firebaseEventTypes} from '@/constants/events';
import type {ContestRenderTypes} from '@/constants/schema';

import type {OpenEnum} from './common';
import type {ContestEntry} from './entries';

export type PushMessage = {
  messageId?: string;
  data?: PushDataPayload;
  /** Present if the messaging service displays the notification instead of the app. */
  notification?: {title?: string; body?: string};
};

/** All values are strings. */
export type PushDataPayload = {
  action?: OpenEnum<'deepLink'>;
  /** JSON with a `PushDeepLink` or with the data of the event. */
  data?: string;
  eventType?: OpenEnum<firebaseEventTypes>;
  /** Title of a notification that the app displays itself. */
  title?: string;
  body?: string;
};

/** The link that opens when the player taps a notification. `path` determines which of the other fields are used. */
export type PushDeepLink = {
  path?: string;
  contestId?: string;
  entryId?: string;
  user?: ContestEntry['user'];
  renderType?: OpenEnum<ContestRenderTypes>;
  league?: string;
  statistic?: string;
  webViewData?: WebViewData;
  destinationTabNumber?: number | string;
  currentTabIndex?: number | string;
};

export type WebViewData = {
  source: string;
  isUrlExternal?: boolean;
  playInlineVideo?: boolean;
  openAsOverlay?: boolean;
};

export type LoyaltyChange = {earnedContestRewards?: boolean; hasEarnedRewards?: boolean};

/** The data of each event that arrives as a push message. */
export type PushEventData = {contestPromotionsUpdated: unknown; loyaltyUserChanged: LoyaltyChange};
