import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Prevents Android from cutting off the end of texts. Since Android 15, texts are as wide as their visible bounds by
 * default. React Native reserves only their advance width, which can be narrower.
 */
const plugin: ConfigPlugin = config =>
  withAndroidStyles(config, result => {
    result.modResults = AndroidConfig.Styles.assignStylesValue(result.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:useBoundsForWidth',
      value: 'false',
      targetApi: '35',
    });
    return result;
  });

export default plugin;
