import {AndroidConfig, withAndroidManifest, type ConfigPlugin} from 'expo/config-plugins';

/** All texts are English: on phones in Arabic or Hebrew the client would stand there mirrored. iPhones go by its texts. */
const plugin: ConfigPlugin = config =>
  withAndroidManifest(config, result => {
    const {$: application} = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    application['android:supportsRtl'] = 'false';
    // Packages that say otherwise would end the build.
    application['tools:replace'] = 'android:supportsRtl';
    return result;
  });

export default plugin;
