import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Declares URL schemes, so that the app can check whether another app opens them. Android denies such checks for
 * undeclared schemes.
 */
const plugin: ConfigPlugin<string[]> = (config, schemes) =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    const intents = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    // Extends the existing `queries` element, because Gradle may reject a second one.
    const [{intent: existingIntents = [], ...queries} = {}] = manifest.queries ?? [];
    manifest.queries = [{...queries, intent: [...existingIntents, ...intents]}];
    return result;
  });

export default plugin;
