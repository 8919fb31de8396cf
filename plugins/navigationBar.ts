import {AndroidConfig, withAndroidStyles, type ConfigPlugin} from 'expo/config-plugins';

import {runAfterActivityCreation} from './nativeCode';

/**
 * Shows light buttons in Android's navigation bar, because the tab bar above it is always dark. By default, React
 * Native uses dark buttons in light mode. Android 9 and older versions also need a dark background.
 */
const showLightButtons = `    androidx.core.view.WindowInsetsControllerCompat(window, window.decorView).isAppearanceLightNavigationBars = false
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) window.navigationBarColor = 0x801b1b1b.toInt()`;

/** In editions with light screens, lets Android add a dark background so that the light buttons stay visible. */
const plugin: ConfigPlugin<{hasLightScreens: boolean}> = (config, {hasLightScreens}) =>
  withAndroidStyles(runAfterActivityCreation('navigation-bar', showLightButtons)(config), result => {
    result.modResults = AndroidConfig.Styles.assignStylesValue(result.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:enforceNavigationBarContrast',
      value: String(hasLightScreens),
      targetApi: '29',
    });
    return result;
  });

export default plugin;
