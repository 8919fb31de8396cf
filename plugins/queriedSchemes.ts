import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/** Android only says whether an address can be opened when the app declares that it asks. */
const plugin: ConfigPlugin<string[]> = (config, schemes) =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    const intent = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    manifest.queries = [...(manifest.queries ?? []), {intent}];
    return result;
  });

export default plugin;
