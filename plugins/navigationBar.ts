import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

import {runAfterCreation} from './nativeCode';

/**
 * On a phone that is set to light, the system would put dark buttons on a white veil below the client's tab bar, which is
 * dark in every edition. React Native asks for that while the activity is created. Before version 10 the veil is its own.
 */
const lightButtons = `    androidx.core.view.WindowInsetsControllerCompat(window, window.decorView).isAppearanceLightNavigationBars = false
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) window.navigationBarColor = 0x801b1b1b.toInt()`;

/** Where pages are light, the system's dark veil stays beneath the buttons, or they would be lost there. */
const plugin: ConfigPlugin<{hasLightPages: boolean}> = (config, {hasLightPages}) =>
  withAndroidStyles(runAfterCreation('navigation-bar', lightButtons)(config), result => {
    result.modResults = AndroidConfig.Styles.assignStylesValue(result.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:enforceNavigationBarContrast',
      value: String(hasLightPages),
      targetApi: '29',
    });
    return result;
  });

export default plugin;
