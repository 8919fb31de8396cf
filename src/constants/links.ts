/** Targets of links in push notifications and marketing campaigns. */
export const NavigationRefPaths = {
  PAST_ENTRIES: 'pastEntries',
  DEPOSITS: 'deposits',
  CONTEST: 'contest',
  OPEN_WEB_VIEW: 'openWebView',
  TO_TAB: 'toTab',
} as const;
