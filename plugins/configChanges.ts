import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Device settings that don't affect the app, because it has its own text sizes and translations. When one of them
 * changes, or a keyboard is connected, players stay on their screen. After other changes, such as a new display size,
 * Android recreates the activity.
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
