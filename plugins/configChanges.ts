import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Device settings that the app ignores. By default, Android recreates the activity when they change, so players would
 * lose the open screen.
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
