import type {firebaseEventTypes} from '@/constants/events';
import type {ContestRenderTypes} from '@/constants/schema';

import type {OpenEnum} from './common';
import type {ContestEntry} from './entries';

export type PushMessage = {
  messageId?: string;
  data?: PushDataPayload;
  /** Present when the messaging service shows the message itself. */
  notification?: {title?: string; body?: string};
};

/** Every value is text. */
export type PushDataPayload = {
  action?: OpenEnum<'deepLink'>;
  /** JSON: a `PushDeepLink`, or what the event carries. */
  data?: string;
  eventType?: OpenEnum<firebaseEventTypes>;
  /** For messages that the client shows itself. */
  title?: string;
  body?: string;
};

/** Where a tapped notification leads. The path decides which of the other members count. */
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

/** What the events carry that arrive as push messages. */
export type PushEventData = {contestPromotionsUpdated: unknown; loyaltyUserChanged: LoyaltyChange};
