import type {ConfigPlugin} from 'expo/config-plugins';

import {addToActivity, runBeforeCreation} from './nativeCode';

/**
 * Who opens the client from the list of recent apps, or comes back to one that the system has ended, would follow the link
 * of its last launch once more.
 */
const forgetFollowed = `    val isReopened = savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isReopened) intent.data = null`;

/** React Native only hands on what comes later, which is lost while the client is still loading. */
const keepNewest = `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const plugin: ConfigPlugin = config =>
  addToActivity('newest-link', keepNewest)(runBeforeCreation('followed-link', forgetFollowed)(config));

export default plugin;
