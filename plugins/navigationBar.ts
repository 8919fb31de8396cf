import {
  AndroidConfig,
  CodeGenerator,
  withAndroidStyles,
  withMainActivity,
  type ConfigPlugin,
} from 'expo/config-plugins';

/**
 * On a phone that is set to light, the system would put dark buttons on a white veil below the client's tab bar, which is
 * dark in every edition. React Native asks for that while the activity is created. Before version 10 the veil is its own.
 */
const lightButtons = `    androidx.core.view.WindowInsetsControllerCompat(window, window.decorView).isAppearanceLightNavigationBars = false
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) window.navigationBarColor = 0x801b1b1b.toInt()`;

/** Where pages are light, the system's dark veil stays beneath the buttons, or they would be lost there. */
const plugin: ConfigPlugin<{hasLightPages: boolean}> = (config, {hasLightPages}) => {
  const withButtons = withMainActivity(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag: 'navigation-bar',
      src: result.modResults.contents,
      anchor: /super\.onCreate\(/,
      offset: 1,
      comment: '//',
      newSrc: lightButtons,
    });
    result.modResults.contents = contents;
    return result;
  });
  return withAndroidStyles(withButtons, result => {
    result.modResults = AndroidConfig.Styles.assignStylesValue(result.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:enforceNavigationBarContrast',
      value: String(hasLightPages),
      targetApi: '29',
    });
    return result;
  });
};

export default plugin;
