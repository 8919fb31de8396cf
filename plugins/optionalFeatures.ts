import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Marks hardware features as optional. Google Play assumes that an app with the camera permission requires a camera
 * with autofocus, and would hide the app from tablets and cheap phones without one.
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
