import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Prevents clipped text. Since Android 15, text is as wide as its visible bounds by default. React Native only reserves
 * the advance width, which can be narrower.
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
