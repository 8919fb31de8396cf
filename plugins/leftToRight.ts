import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/** Packages that say otherwise would end the build. So do those with backup rules of their own, in which credentials stay. */
const ours = ['android:supportsRtl', 'android:fullBackupContent', 'android:dataExtractionRules'];

/** All texts are English: on phones in Arabic or Hebrew the client would stand there mirrored. iPhones go by its texts. */
const plugin: ConfigPlugin = config =>
  withAndroidManifest(config, result => {
    const {$: application} = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    application['android:supportsRtl'] = 'false';
    const known = application['tools:replace']?.split(',').map(name => name.trim()) ?? [];
    application['tools:replace'] = [...new Set([...known, ...ours])].join(',');
    return result;
  });

export default plugin;
