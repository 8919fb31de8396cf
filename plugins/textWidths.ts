import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

/**
 * React Native adds up how far letters advance, and makes texts as wide as that. From version 15 on, Android itself counts
 * how far they reach, which is more for a "j" at the start: then the last letters of a name would find no room.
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
