import type {ExpoConfig} from 'expo/config';

import {version} from './package.json';
import backgrounds from './src/assets/editions/backgrounds.json';
import editions from './src/constants/editionApps.json';
import embeddedFonts from './src/platform/fonts/embedded.json';

const isEdition = (name: string): name is keyof typeof editions => Object.hasOwn(editions, name);

function readEdition() {
  const name = process.env.EXPO_PUBLIC_EDITION || 'zarn_dfs';
  if (isEdition(name)) return name;
  throw new Error(`EXPO_PUBLIC_EDITION must be one of ${Object.keys(editions).join(', ')}, not "${name}"`);
}

const reasonToLocate =
  'This shows that you are where paid contests are allowed, before you deposit or enter one.';

/** Stores refuse a build whose number isn't above that of the last one. */
function readBuildNumber() {
  const number = process.env.BUILD_NUMBER || '1';
  if (!/^[1-9]\d*$/.test(number)) throw new Error(`BUILD_NUMBER must be a whole number, not "${number}"`);
  return Number(number);
}

export default (): ExpoConfig => {
  const edition = readEdition();
  const {name, id, scheme} = editions[edition];
  const pictures = `./src/assets/editions/${edition}`;
  const hasLightPages = edition === 'sports_tessel';
  const buildNumber = readBuildNumber();

  return {
    name,
    slug: edition.replace('_', '-'),
    version,
    orientation: 'portrait',
    // Testers open every edition by the default scheme to choose an environment.
    scheme: [...new Set([scheme, editions.zarn_dfs.scheme])],
    icon: `${pictures}/icon.png`,
    platforms: ['ios', 'android', 'web'],
    ios: {
      bundleIdentifier: id,
      buildNumber: String(buildNumber),
      supportsTablet: false,
      // Keyboards and the system's own questions look the way the player has set the phone.
      userInterfaceStyle: 'automatic',
      // The client encrypts only with what the system offers, which no export rule restricts.
      config: {usesNonExemptEncryption: false},
      infoPlist: {
        LSApplicationQueriesSchemes: ['itms-apps', 'mailto', 'tel'],
        NSPhotoLibraryAddUsageDescription: 'This lets you keep the picture of an entry.',
        // Until the client is there, the clock would go by the phone's own appearance and be lost on the splash screen.
        UIStatusBarStyle: `UIStatusBarStyle${hasLightPages ? 'Dark' : 'Light'}Content`,
        // From iOS 27 on, either the screens say what the clock looks like or it keeps its first colour.
        UIViewControllerBasedStatusBarAppearance: true,
      },
    },
    android: {
      package: id,
      versionCode: buildNumber,
      // In sight when the phone's settings have changed, until the client is drawn anew.
      backgroundColor: backgrounds[edition].splash,
      adaptiveIcon: {foregroundImage: `${pictures}/adaptive.png`, backgroundColor: backgrounds[edition].icon},
      // Packages ask for them, but nothing here draws over other apps, records or follows players to other apps.
      blockedPermissions: [
        'android.permission.SYSTEM_ALERT_WINDOW',
        'android.permission.RECORD_AUDIO',
        'com.google.android.gms.permission.AD_ID',
      ],
    },
    web: {bundler: 'metro', output: 'single', favicon: `${pictures}/icon.png`},
    plugins: [
      './plugins/network',
      './plugins/disableHardwareBitmaps',
      './plugins/launchLinks',
      './plugins/multiTouchCrashFix',
      './plugins/leftToRight',
      './plugins/configChanges',
      './plugins/splashScreen',
      './plugins/releaseSigning',
      './plugins/alwaysRebuildBundle',
      './plugins/buildMemory',
      ['./plugins/navigationBar', {hasLightPages}],
      ['./plugins/initialStatusBarStyle', {hasLightPages}],
      ['./plugins/optionalFeatures', ['android.hardware.camera', 'android.hardware.camera.autofocus']],
      ['./plugins/queriedSchemes', ['market', 'mailto', 'tel']],
      './plugins/textWidths',
      // Current versions of iOS end clients that start the older way. And the packages that Expo has built beforehand lack the
      // statements on privacy without which Apple's store refuses a build.
      ['expo-build-properties', {ios: {enableSceneSupport: true, usePrecompiledModules: false}}],
      // Only debug builds have it; released ones would still open its links.
      ['expo-dev-client', {addGeneratedScheme: false}],
      ['expo-secure-store', {faceIDPermission: false}],
      [
        'expo-splash-screen',
        {image: `${pictures}/splash.png`, backgroundColor: backgrounds[edition].splash, imageWidth: 200},
      ],
      ['expo-font', embeddedFonts],
      // The store wants texts for all that the package could ask; players are only ever asked for the place in use.
      [
        'expo-location',
        {
          locationWhenInUsePermission: reasonToLocate,
          locationAlwaysPermission: reasonToLocate,
          locationAlwaysAndWhenInUsePermission: reasonToLocate,
          motionUsagePermission: 'This is never asked for: nothing here depends on how you move.',
        },
      ],
      ['expo-notifications', {icon: `${pictures}/notification.png`}],
      [
        'expo-tracking-transparency',
        {
          userTrackingPermission:
            'This shows us which of our adverts players like, so that we can make better ones.',
        },
      ],
      [
        'expo-image-picker',
        {
          photosPermission: 'This lets you choose a picture for your profile.',
          cameraPermission:
            'This lets you take a picture for your profile, or of a document that proves who you are.',
          // Pages that take a document offer to film it.
          microphonePermission: 'This records the sound of a video that you take to prove who you are.',
        },
      ],
    ],
  };
};
