/** The places that links of push notifications and of marketing lead to. */
export const NavigationRefPaths = {
  PAST_ENTRIES: 'pastEntries',
  DEPOSITS: 'deposits',
  CONTEST: 'contest',
  OPEN_WEB_VIEW: 'openWebView',
  TO_TAB: 'toTab',
} as const;
