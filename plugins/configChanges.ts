import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Whoever changes one of these in the phone's settings, or plugs in a keyboard, stays where they were: the client has text
 * sizes and words of its own. For whatever else changes, such as the display's size, Android begins it anew.
 */
const changes = [
  'fontScale',
  'fontWeightAdjustment',
  'locale',
  'layoutDirection',
  'navigation',
  'touchscreen',
  'colorMode',
];

const plugin: ConfigPlugin = config =>
  withAndroidManifest(config, result => {
    const {$: activity} = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults);
    const known = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...known, ...changes])].join('|');
    return result;
  });

export default plugin;
