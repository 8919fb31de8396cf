import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Manifest attributes for which the app's value replaces the values of packages. Without this, the build fails if a
 * package sets another value. The app's backup rules exclude stored credentials.
 */
const replacedAttributes = [
  'android:supportsRtl',
  'android:fullBackupContent',
  'android:dataExtractionRules',
];

/**
 * Disables right-to-left layouts, because all texts are English. Android would otherwise mirror the app on devices in
 * Arabic or Hebrew. iOS mirrors only apps that are translated into such a language.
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
