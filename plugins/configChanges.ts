import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Prevents Android from recreating the activity when these device settings change, so that players stay on their
 * screen. The app ignores these settings.
 */
const ignoredChanges = [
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
    const existingChanges = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...existingChanges, ...ignoredChanges])].join('|');
    return result;
  });

export default plugin;
