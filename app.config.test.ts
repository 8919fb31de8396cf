/*
 * Compares the app configuration with what the native projects and the plugins are expected to
 * contain. The first tests run the Expo command line in a child process, so they see the result of
 * `appConfig` and its plugins together. The tests under `describe` call `appConfig` or one plugin
 * directly, which lets them check thrown errors and generated text. Both groups choose the edition
 * and build number through environment variables: the first passes them to the child process,
 * while the second changes `process.env` and has to restore it.
 */
import {execFile} from 'node:child_process';
import {existsSync, readFileSync} from 'node:fs';
import {promisify} from 'node:util';

import type {ConfigPlugin} from 'expo/config-plugins';

import appConfig from './app.config';
import alwaysRebuildBundle from './plugins/alwaysRebuildBundle';
import leftToRight from './plugins/leftToRight';
import releaseSigning from './plugins/releaseSigning';
import editions from './src/constants/editionApps.json';
import {offlineExpoEnv} from './tools/setUp';

/**
 * One `<item>` of an Android style in parsed XML, with attributes under `$` and text under `_`.
 * For example, `{$: {name: 'android:useBoundsForWidth'}, _: 'false'}`.
 */
type StyleItem = {$: {name: string}; _: string};

/** Returns the settings that Expo would write to the native projects. */
async function getNativeSettings(env: {[name: string]: string | undefined}) {
  // The order of the spreads matters: values from the developer's shell come first, so the build
  // variables set here and then the caller's `env` override them. Node.js ends the child process
  // if its output exceeds `maxBuffer`, and the default is too easily reached by a complete
  // configuration. If the command fails, the promise rejects and so does the test.
  const {stdout} = await promisify(execFile)('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    cwd: __dirname,
    env: {...process.env, ...offlineExpoEnv, EXPO_PUBLIC_EDITION: '', BUILD_NUMBER: '', ...env},
    maxBuffer: 1e7,
  });
  // Introspection evaluates the plugins' changes in memory and reports them under
  // `_internal.modResults`, without writing native folders.
  const {_internal, android, ios} = JSON.parse(stdout);
  const {manifest} = _internal.modResults.android.manifest;
  // Takes the first style in the file, so the theme checks depend on the app theme staying in that
  // position.
  const [appTheme] = _internal.modResults.android.styles.resources.style;
  // Blocked permissions are still listed here, marked with `tools:node="remove"` for Android's
  // manifest merger. The filter below drops them; otherwise they would look like requested ones.
  const permissions: {$: Record<string, string>}[] = manifest['uses-permission'];
  return {
    android: {
      id: android.package,
      build: android.versionCode,
      application: manifest.application[0].$,
      gradle: Object.fromEntries(
        _internal.modResults.android.gradleProperties.map(({key, value}: Record<string, string>) => [
          key,
          value,
        ]),
      ),
      configChanges: manifest.application[0].activity[0].$['android:configChanges'].split('|'),
      permissions: permissions.filter(({$}) => $['tools:node'] !== 'remove').map(({$}) => $['android:name']),
      queries: JSON.stringify(manifest.queries),
      features: manifest['uses-feature'].map(({$}: {$: object}) => $),
      appTheme: Object.fromEntries(appTheme.item.map(({$, _}: StyleItem) => [$.name, _])),
    },
    ios: {
      id: ios.bundleIdentifier,
      ..._internal.modResults.ios.infoPlist,
      pods: _internal.modResults.ios.podfileProperties,
    },
  };
}

// The first case covers the defaults and the second overrides both variables. The two editions
// also differ in `hasLightScreens`, so both branches of the status bar and navigation bar settings
// are covered.
test.each([
  {env: {}, id: editions.zarn_dfs.id, build: 1, hasLightScreens: false},
  {
    env: {EXPO_PUBLIC_EDITION: 'sports_tessel', BUILD_NUMBER: '42'},
    id: editions.sports_tessel.id,
    build: 42,
    hasLightScreens: true,
  },
])(
  'with the environment variables $env, the native projects have the app ID $id and the build number $build',
  async ({env, id, build, hasLightScreens}) => {
    const {android, ios} = await getNativeSettings(env);
    expect(android).toMatchObject({id, build});
    // Style values are text in the XML, so the boolean has to be compared as a string.
    expect(android.appTheme).toMatchObject({
      // On light screens, the white buttons of the navigation bar need a background.
      'android:enforceNavigationBarContrast': String(hasLightScreens),
      'android:useBoundsForWidth': 'false',
    });
    // iOS names the style after the color of the content, not of the background: light screens
    // need `UIStatusBarStyleDarkContent`.
    expect(ios).toMatchObject({
      id,
      CFBundleVersion: String(build),
      UIStatusBarStyle: `UIStatusBarStyle${hasLightScreens ? 'Dark' : 'Light'}Content`,
      UIViewControllerBasedStatusBarAppearance: true,
    });
  },
);

test('the native projects have the required permissions, features, and settings', async () => {
  const {android, ios} = await getNativeSettings({});
  expect(android.permissions).not.toContain('android.permission.SYSTEM_ALERT_WINDOW');
  expect(android.permissions).not.toContain('com.google.android.gms.permission.AD_ID');
  // The quotes are part of the search text, so a scheme has to match a whole value in the
  // serialized queries, not just a part of a longer word.
  for (const scheme of ['market', 'mailto', 'tel']) expect(android.queries).toContain(`"${scheme}"`);
  // Lets devices without a camera install the app.
  expect(android.features).toContainEqual({
    'android:name': 'android.hardware.camera',
    'android:required': 'false',
  });
  // Prevents Android from recreating the activity after these changes, which could interrupt a payment.
  expect(android.configChanges).toEqual(
    expect.arrayContaining(['fontScale', 'locale', 'screenSize', 'smallestScreenSize']),
  );
  expect(android.application).toMatchObject({'android:supportsRtl': 'false'});
  // Excludes credentials from backups.
  expect(android.application).toMatchObject({
    'android:fullBackupContent': '@xml/secure_store_backup_rules',
    'android:dataExtractionRules': '@xml/secure_store_data_extraction_rules',
  });
  // Without `tools:replace`, the build fails if an SDK sets other values for these attributes.
  expect(android.application['tools:replace'].split(',').sort()).toEqual([
    'android:dataExtractionRules',
    'android:fullBackupContent',
    'android:supportsRtl',
  ]);
  // Release builds need more metaspace than Expo's default of 512 MB.
  expect(android.gradle['org.gradle.jvmargs']).toBe('-Xmx4g -XX:MaxMetaspaceSize=1g');
  // The config gives `expo-image-picker` a microphone text for iOS but blocks the permission on
  // Android. This check and the one for `NSMicrophoneUsageDescription` keep that difference in
  // place.
  expect(android.permissions).not.toContain('android.permission.RECORD_AUDIO');
  expect(ios).toMatchObject({
    ITSAppUsesNonExemptEncryption: false,
    NSPhotoLibraryAddUsageDescription: expect.any(String),
    NSLocationWhenInUseUsageDescription: expect.stringContaining('where paid contests are allowed'),
    NSCameraUsageDescription: expect.stringMatching(/profile.*who you are/),
    // iOS terminates the app if a web page records a video and this text is missing.
    NSMicrophoneUsageDescription: expect.any(String),
    // Without this entry, iOS terminates the app at startup.
    UIApplicationSceneManifest: expect.any(Object),
    // Expo's precompiled modules lack the privacy manifests that the App Store requires.
    pods: {EXPO_USE_PRECOMPILED_MODULES: 'false', 'apple.privacyManifestAggregationEnabled': 'true'},
  });
  // App Store reviewers reject the default texts of packages ("Allow $(PRODUCT_NAME) to …"), because they give no
  // reason.
  expect(Object.values(ios).filter(text => String(text).startsWith('Allow $'))).toEqual([]);
  expect(android.permissions).toContain('android.permission.ACCESS_FINE_LOCATION');
  // The scheme `exp+…` is only for the launcher of debug builds.
  expect(JSON.stringify(ios.CFBundleURLTypes)).not.toContain('exp+');
});

describe('the build configuration', () => {
  // The variables are deleted because `process.env` converts assigned values to strings. Assigning
  // `undefined` would leave the text "undefined", which `getEdition` rejects.
  afterEach(() => {
    delete process.env.EXPO_PUBLIC_EDITION;
    delete process.env.BUILD_NUMBER;
  });

  test('finds all image files of every edition', () => {
    for (const edition of Object.keys(editions)) {
      process.env.EXPO_PUBLIC_EDITION = edition;
      // Searching the serialized config also finds paths that are nested in plugin options, such
      // as the splash image.
      const imagePaths = JSON.stringify(appConfig()).match(/\.\/src\/assets\/[^"]+/g);
      // Makes sure that the search found something, so that the next check can't pass on an empty
      // list. That check resolves paths from the working directory, which therefore has to be the
      // project folder.
      expect(imagePaths).toContain(`./src/assets/editions/${edition}/notification.png`);
      expect(imagePaths?.filter(path => !existsSync(path))).toEqual([]);
    }
  });

  test('rejects an unknown edition and lists the known ones', () => {
    // This is only a part of the known name `sports_tessel`, so it also shows that partial names
    // don't match.
    process.env.EXPO_PUBLIC_EDITION = 'tessel';
    expect(() => appConfig()).toThrow(/EXPO_PUBLIC_EDITION .*zarn_dfs, sports_tessel, .*wimble-harl/);
  });

  /** Applies the plugin to a native file and returns the changed file. */
  const applyPlugin = async (plugin: ConfigPlugin, file: string, modResults: object) => {
    // Calling the plugin only registers a function under `mods.android[file]`. Running that
    // function by hand applies the change to `modResults` without a native project. Because
    // `modRequest` is empty, this doesn't suit plugins that need project paths.
    const {mods} = plugin({name: '', slug: ''}) as any;
    return (await mods.android[file]({modRequest: {}, modResults})).modResults;
  };

  test('signs releases with a signing config called "upload"', async () => {
    const {contents} = await applyPlugin(releaseSigning, 'appBuildGradle', {contents: 'dependencies {\n}'});
    expect(contents).toMatch(/signingConfigs \{\s+upload \{/);
    expect(contents).toContain('signingConfig = android.signingConfigs.upload');
  });

  test('makes Gradle rebuild the JavaScript bundle for every release', async () => {
    const {contents} = await applyPlugin(alwaysRebuildBundle, 'appBuildGradle', {
      contents: 'dependencies {\n}',
    });
    // Takes the task name pattern out of the Gradle code that the plugin generates, so that the
    // test checks the real pattern instead of a copy.
    const [, pattern] = /it\.name ==~ \/(.+)\/.+\s+outputs\.upToDateWhen \{ false \}/.exec(contents)!;
    const sources = 'node_modules/@react-native/gradle-plugin/react-native-gradle-plugin/src/main/kotlin';
    const tasks = readFileSync(`${sources}/com/facebook/react/TaskConfiguration.kt`, 'utf8');
    // Compares the pattern with the task name in the source of React Native's Gradle plugin. If an
    // update renames the task, this fails, whereas Gradle would just stop applying the rule. The
    // anchors are needed because `==~` in Groovy matches the whole string.
    expect(/register\("(.+)", BundleHermesCTask/.exec(tasks)![1]).toMatch(new RegExp(`^${pattern}$`));
  });

  test('extends the `tools:replace` list of the Android manifest without removing attributes', async () => {
    const application = {$: {'android:name': '.MainApplication', 'tools:replace': 'android:allowBackup'}};
    // The returned file is ignored, because the plugin is expected to change the `application`
    // object in place.
    await applyPlugin(leftToRight, 'manifest', {manifest: {application: [application]}});
    expect(application.$['tools:replace'].split(',')).toEqual(
      expect.arrayContaining(['android:allowBackup', 'android:supportsRtl', 'android:fullBackupContent']),
    );
  });

  // The pattern in `getBuildNumber` rejects these for different reasons: a decimal point, a sign,
  // a leading zero and letters.
  test.each(['1.2', '-1', '0', 'next'])('rejects the build number "%s"', number => {
    process.env.BUILD_NUMBER = number;
    expect(() => appConfig()).toThrow('BUILD_NUMBER');
  });
});
