import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Manifest attributes for which the app's values take precedence over those of packages. The build would otherwise fail
 * if the values differ.
 */
const replacedAttributes = [
  'android:supportsRtl',
  'android:fullBackupContent',
  'android:dataExtractionRules',
];

/**
 * Disables right-to-left layouts. Android would otherwise mirror the app on devices in Arabic or Hebrew, although all
 * texts are English.
 */
const plugin: ConfigPlugin = config =>
  withAndroidManifest(config, result => {
    const {$: application} = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    application['android:supportsRtl'] = 'false';
    const existingAttributes = application['tools:replace']?.split(',').map(name => name.trim()) ?? [];
    application['tools:replace'] = [...new Set([...existingAttributes, ...replacedAttributes])].join(',');
    return result;
  });

export default plugin;
