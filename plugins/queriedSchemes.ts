import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/** Android only says whether an address can be opened when the app declares that it asks. */
const plugin: ConfigPlugin<string[]> = (config, schemes) =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    const intents = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    // Gradle may refuse a second such list in one manifest.
    const [{intent: others = [], ...queries} = {}] = manifest.queries ?? [];
    manifest.queries = [{...queries, intent: [...others, ...intents]}];
    return result;
  });

export default plugin;
