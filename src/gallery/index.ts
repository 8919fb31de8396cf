/*
 * Starts the gallery as an app of its own, inside the same root component as the main app. When
 * the launch event arrives, it registers the app's screens and its own, loads the configuration
 * and the translations, and only then sets the root, so no example renders before its image URLs
 * and texts are available. Gesture Handler is imported before everything else, as the library
 * requires of an entry file.
 */
import 'react-native-gesture-handler';
import 'react-native-reanimated';
import {registerRootComponent} from 'expo';

import {ClientRoot} from '@/main/ClientRoot';
import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {wrapComponents} from '@/main/registry/wrapComponents';
import {getBuildEnvironment} from '@/constants/environments';
import {i18nService, localResourceBundle} from '@/i18n';
import {setNavigationOptions} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {services} from '@/services/registry';

import {Gallery} from './Gallery';
import {BrokenScreen, Drawer} from './pages/messages';

/** The gallery needs the remote configuration for the base URLs of images. */
async function loadConfigAndTranslations() {
  const {apiURL, defaultToken, tenant, product} = getBuildEnvironment();
  await services.configService.getRemoteConfig(apiURL, defaultToken, {tenantId: tenant, productId: product});
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
}

const screens = {'@gallery': Gallery, '@gallery/drawer': Drawer, '@gallery/broken': BrokenScreen};

navigation.addListener('appLaunched', async () => {
  registerNavigationScreens();
  setNavigationOptions();
  Object.entries(screens).forEach(([name, screen]) =>
    navigation.registerComponent(name, () => wrapComponents(name, screen)),
  );
  await loadConfigAndTranslations();
  await navigation.setRoot({
    stack: {children: [{name: '@gallery', options: {topBar: {visible: false}}}]},
  });
});

/**
 * Adds the gallery's screen names to the types of the navigation, derived from the keys of
 * `screens`. `ScreenProps` needs no import, because the block merges into the module that it
 * names.
 */
declare module '@/platform/navigation/types' {
  interface RegisteredComponents {
    gallery: {screens: Record<keyof typeof screens, ScreenProps>};
  }
}

registerRootComponent(ClientRoot);
