import type {ConfigPlugin} from 'expo/config-plugins';

import {addToReactNativeDelegate} from './nativeCode';

/**
 * Sets the iOS status bar style for the splash screen. By default, the style depends on dark mode, so the text could be
 * dark on a dark background.
 *
 * `childForStatusBarStyle` lets the app's screens set the style once they exist. They are in the last child controller.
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
