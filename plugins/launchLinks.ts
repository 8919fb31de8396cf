import {CodeGenerator, withMainActivity, type ConfigPlugin} from 'expo/config-plugins';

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
  withMainActivity(config, result => {
    const insert = (tag: string, anchor: RegExp, newSrc: string) => {
      const src = result.modResults.contents;
      const merged = CodeGenerator.mergeContents({tag, src, anchor, newSrc, offset: 1, comment: '//'});
      result.modResults.contents = merged.contents;
    };
    insert('followed-link', /override fun onCreate\(/, forgetFollowed);
    insert('newest-link', /class MainActivity/, keepNewest);
    return result;
  });

export default plugin;
