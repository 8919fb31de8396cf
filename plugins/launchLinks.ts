import type {ConfigPlugin} from 'expo/config-plugins';

import {addToActivity, runBeforeActivityCreation} from './nativeCode';

/**
 * Prevents the app from opening a link twice. Android delivers the last link again when the player reopens the app from
 * the list of recent apps, or returns after Android has killed the app.
 */
const clearOpenedLink = `    val isReopened = savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isReopened) intent.data = null`;

/**
 * Saves links that arrive while the app is loading. React Native only emits an event for them, and the app isn't
 * listening yet.
 */
const saveLatestLink = `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const plugin: ConfigPlugin = config => {
  const withoutOpenedLink = runBeforeActivityCreation('clear-opened-link', clearOpenedLink)(config);
  return addToActivity('save-latest-link', saveLatestLink)(withoutOpenedLink);
};

export default plugin;
