import type {ConfigPlugin} from 'expo/config-plugins';

import {addToReactNativeDelegate} from './nativeCode';

/**
 * Sets the iOS status bar style until the first screen exists. By default, the style depends on dark mode, so the text
 * could be dark on the dark splash screen.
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
