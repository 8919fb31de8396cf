import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

/**
 * Makes Android measure texts by their advance widths, as React Native does. Since Android 15, Android uses the visible
 * bounds by default. They can be wider, and the end of the text would be cut off.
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
