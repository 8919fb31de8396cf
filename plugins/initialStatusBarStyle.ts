import type {ConfigPlugin} from 'expo/config-plugins';

import {addToReactNativeDelegate} from './nativeCode';

/**
 * Sets the status bar style on iOS until the first screen exists. iOS would otherwise choose the style for the device's
 * light or dark mode, which may be dark text on the dark splash screen.
 *
 * Afterward, the last child controller sets the style, because it contains the screens. In debug builds, this is the
 * development launcher.
 */
const createRootViewController = (style: string) => `  class RootViewController: UIViewController {
    override var preferredStatusBarStyle: UIStatusBarStyle { .${style} }
    override var childForStatusBarStyle: UIViewController? { children.last }
  }

  override func createRootViewController() -> UIViewController {
    RootViewController()
  }
`;

const plugin: ConfigPlugin<{hasLightScreens: boolean}> = (config, {hasLightScreens}) =>
  addToReactNativeDelegate(
    'initial-status-bar-style',
    createRootViewController(hasLightScreens ? 'darkContent' : 'lightContent'),
  )(config);

export default plugin;
