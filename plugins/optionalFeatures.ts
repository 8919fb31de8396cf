import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Marks hardware features as optional. Otherwise, Google Play hides the app from devices without them, such as tablets
 * without autofocus.
 */
const plugin: ConfigPlugin<string[]> = (config, features) =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    manifest['uses-feature'] = [
      ...(manifest['uses-feature'] ?? []),
      ...features.map(name => ({$: {'android:name': name, 'android:required': 'false' as const}})),
    ];
    return result;
  });

export default plugin;
