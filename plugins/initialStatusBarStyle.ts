import type {ConfigPlugin} from 'expo/config-plugins';

import {addToFactoryDelegate} from './nativeCode';

/**
 * iPhones ask the screens what the clock looks like. While the client loads there are none, and it would go by the phone's
 * own appearance: dark on a dark splash screen. In debug builds the launcher stands between the root and the screens.
 */
const rootViewController = (style: string) => `  class RootViewController: UIViewController {
    override var preferredStatusBarStyle: UIStatusBarStyle { .${style} }
    override var childForStatusBarStyle: UIViewController? { children.last }
  }

  override func createRootViewController() -> UIViewController {
    RootViewController()
  }
`;

const plugin: ConfigPlugin<{hasLightPages: boolean}> = (config, {hasLightPages}) =>
  addToFactoryDelegate(
    'first-clock',
    rootViewController(hasLightPages ? 'darkContent' : 'lightContent'),
  )(config);

export default plugin;
