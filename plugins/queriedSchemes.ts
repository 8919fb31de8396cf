import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/** Lets the app check whether other apps can open these URL schemes. Android requires apps to declare them. */
const plugin: ConfigPlugin<string[]> = (config, schemes) =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    const intents = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    // Extend the existing `queries` element. Gradle may reject a second one.
    const [{intent: existingIntents = [], ...queries} = {}] = manifest.queries ?? [];
    manifest.queries = [{...queries, intent: [...existingIntents, ...intents]}];
    return result;
  });

export default plugin;
