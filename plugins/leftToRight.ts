import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Manifest attributes where the app's value overrides those of its dependencies. Conflicting values would otherwise
 * break the build.
 */
const replacedAttributes = [
  'android:supportsRtl',
  'android:fullBackupContent',
  'android:dataExtractionRules',
];

/**
 * Disables right-to-left layouts. Android would otherwise mirror the app on Arabic or Hebrew devices, although it's
 * only available in English.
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
