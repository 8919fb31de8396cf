import type {ExpoConfig} from 'expo/config';

import {version} from './package.json';
import backgrounds from './src/assets/editions/backgrounds.json';
import editions from './src/constants/editionApps.json';
import embeddedFonts from './src/platform/fonts/embedded.json';

const isEdition = (name: string): name is keyof typeof editions => Object.hasOwn(editions, name);

function getEdition() {
  const name = process.env.EXPO_PUBLIC_EDITION || 'zarn_dfs';
  if (isEdition(name)) return name;
  throw new Error(`EXPO_PUBLIC_EDITION must be one of ${Object.keys(editions).join(', ')}, not "${name}"`);
}

const locationPermissionText =
  'This shows that you are where paid contests are allowed, before you deposit or enter one.';

/** App stores require a higher build number for each upload. */
function getBuildNumber() {
  const number = process.env.BUILD_NUMBER || '1';
  if (!/^[1-9]\d*$/.test(number))
    throw new Error(`BUILD_NUMBER must be a positive whole number, not "${number}"`);
  return Number(number);
}

export default (): ExpoConfig => {
  const edition = getEdition();
  const {name, id, scheme} = editions[edition];
  const imageFolder = `./src/assets/editions/${edition}`;
  const hasLightScreens = edition === 'sports_tessel';
  const buildNumber = getBuildNumber();

  return {
    name,
    slug: edition.replace('_', '-'),
    version,
    orientation: 'portrait',
    // Testers use links with the default edition's scheme to switch the environment of any edition.
    scheme: [...new Set([scheme, editions.zarn_dfs.scheme])],
    icon: `${imageFolder}/icon.png`,
    platforms: ['ios', 'android', 'web'],
    ios: {
      bundleIdentifier: id,
      buildNumber: String(buildNumber),
      supportsTablet: false,
      // The app has its own colors, but keyboards and system dialogs follow the device's light or dark mode.
      userInterfaceStyle: 'automatic',
      // The app only uses encryption that is built into iOS, which is exempt from export regulations.
      config: {usesNonExemptEncryption: false},
      infoPlist: {
        LSApplicationQueriesSchemes: ['itms-apps', 'mailto', 'tel'],
        NSPhotoLibraryAddUsageDescription: 'This lets you keep the picture of an entry.',
        // Keeps the status bar readable on the splash screen. By default, its color depends on dark mode.
        UIStatusBarStyle: `UIStatusBarStyle${hasLightScreens ? 'Dark' : 'Light'}Content`,
        // Lets screens change the status bar style. iOS 27 and later would otherwise keep the initial style.
        UIViewControllerBasedStatusBarAppearance: true,
      },
    },
    android: {
      package: id,
      versionCode: buildNumber,
      // Shown while Android recreates the app's window, for example after the display size changes.
      backgroundColor: backgrounds[edition].splash,
      adaptiveIcon: {
        foregroundImage: `${imageFolder}/adaptive.png`,
        backgroundColor: backgrounds[edition].icon,
      },
      // Our dependencies request these permissions, but the app doesn't use them.
      blockedPermissions: [
        'android.permission.SYSTEM_ALERT_WINDOW',
        'android.permission.RECORD_AUDIO',
        'com.google.android.gms.permission.AD_ID',
      ],
    },
    web: {bundler: 'metro', output: 'single', favicon: `${imageFolder}/icon.png`},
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
      ['./plugins/navigationBar', {hasLightScreens}],
      ['./plugins/initialStatusBarStyle', {hasLightScreens}],
      ['./plugins/optionalFeatures', ['android.hardware.camera', 'android.hardware.camera.autofocus']],
      ['./plugins/queriedSchemes', ['market', 'mailto', 'tel']],
      './plugins/textWidths',
      // Enables scenes, because iOS terminates apps without them. Disables Expo's precompiled modules, because they
      // lack the privacy manifests that the App Store requires.
      ['expo-build-properties', {ios: {enableSceneSupport: true, usePrecompiledModules: false}}],
      // Keeps the development launcher's URL scheme out of release builds, which don't include the launcher.
      ['expo-dev-client', {addGeneratedScheme: false}],
      ['expo-secure-store', {faceIDPermission: false}],
      [
        'expo-splash-screen',
        {image: `${imageFolder}/splash.png`, backgroundColor: backgrounds[edition].splash, imageWidth: 200},
      ],
      ['expo-font', embeddedFonts],
      // The app only accesses the player's location while it's open, but the App Store requires a description of every
      // permission that the package can request.
      [
        'expo-location',
        {
          locationWhenInUsePermission: locationPermissionText,
          locationAlwaysPermission: locationPermissionText,
          locationAlwaysAndWhenInUsePermission: locationPermissionText,
          motionUsagePermission: 'This is never asked for: nothing here depends on how you move.',
        },
      ],
      ['expo-notifications', {icon: `${imageFolder}/notification.png`}],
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
          // The web pages for identity verification also accept videos of documents. Recording them requires the
          // microphone.
          microphonePermission: 'This records the sound of a video that you take to prove who you are.',
        },
      ],
    ],
  };
};
