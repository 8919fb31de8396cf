import {withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Who asks for the camera needs one, unless it says otherwise: Google's store would hide the client from tablets and cheap
 * phones whose camera is missing or can't focus.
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
