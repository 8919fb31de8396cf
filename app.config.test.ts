import {execFile} from 'node:child_process';
import {existsSync, readFileSync} from 'node:fs';
import {promisify} from 'node:util';

import type {ConfigPlugin} from 'expo/config-plugins';

import appConfig from './app.config';
import alwaysRebuildBundle from './plugins/alwaysRebuildBundle';
import leftToRight from './plugins/leftToRight';
import storeSignature from './plugins/releaseSigning';
import editions from './src/constants/editionApps.json';
import {offlineExpoEnv} from './tools/setUp';

type StyleItem = {$: {name: string}; _: string};

/** What Expo would write into the native projects. */
async function readNativeSettings(env: {[name: string]: string | undefined}) {
  const {stdout} = await promisify(execFile)('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    cwd: __dirname,
    env: {...process.env, ...offlineExpoEnv, EXPO_PUBLIC_EDITION: '', BUILD_NUMBER: '', ...env},
    maxBuffer: 1e7,
  });
  const {_internal, android, ios} = JSON.parse(stdout);
  const {manifest} = _internal.modResults.android.manifest;
  const [appTheme] = _internal.modResults.android.styles.resources.style;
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
      changesWhileRunning: manifest.application[0].activity[0].$['android:configChanges'].split('|'),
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

test.each([
  {env: {}, id: editions.zarn_dfs.id, build: 1, hasLightPages: false},
  {
    env: {EXPO_PUBLIC_EDITION: 'sports_tessel', BUILD_NUMBER: '42'},
    id: editions.sports_tessel.id,
    build: 42,
    hasLightPages: true,
  },
])('$env makes build $build of $id', async ({env, id, build, hasLightPages}) => {
  const {android, ios} = await readNativeSettings(env);
  expect(android).toMatchObject({id, build});
  expect(android.appTheme).toMatchObject({
    // The veil behind the system's buttons.
    'android:enforceNavigationBarContrast': String(hasLightPages),
    'android:useBoundsForWidth': 'false',
  });
  expect(ios).toMatchObject({
    id,
    CFBundleVersion: String(build),
    UIStatusBarStyle: `UIStatusBarStyle${hasLightPages ? 'Dark' : 'Light'}Content`,
    UIViewControllerBasedStatusBarAppearance: true,
  });
});

test('stores and phones are told what the client does', async () => {
  const {android, ios} = await readNativeSettings({});
  expect(android.permissions).not.toContain('android.permission.SYSTEM_ALERT_WINDOW');
  expect(android.permissions).not.toContain('com.google.android.gms.permission.AD_ID');
  for (const scheme of ['market', 'mailto', 'tel']) expect(android.queries).toContain(`"${scheme}"`);
  // Devices without a camera may install it.
  expect(android.features).toContainEqual({
    'android:name': 'android.hardware.camera',
    'android:required': 'false',
  });
  // Nobody is thrown out of a payment by another text size or language, nor by a phone that is unfolded.
  expect(android.changesWhileRunning).toEqual(
    expect.arrayContaining(['fontScale', 'locale', 'screenSize', 'smallestScreenSize']),
  );
  expect(android.application).toMatchObject({'android:supportsRtl': 'false'});
  // Credentials are in no backup.
  expect(android.application).toMatchObject({
    'android:fullBackupContent': '@xml/secure_store_backup_rules',
    'android:dataExtractionRules': '@xml/secure_store_data_extraction_rules',
  });
  // SDKs with rules of their own would end the build.
  expect(android.application['tools:replace'].split(',').sort()).toEqual([
    'android:dataExtractionRules',
    'android:fullBackupContent',
    'android:supportsRtl',
  ]);
  // Half a gigabyte of classes is too little for a release.
  expect(android.gradle['org.gradle.jvmargs']).toBe('-Xmx4g -XX:MaxMetaspaceSize=1g');
  expect(android.permissions).not.toContain('android.permission.RECORD_AUDIO');
  expect(ios).toMatchObject({
    ITSAppUsesNonExemptEncryption: false,
    NSPhotoLibraryAddUsageDescription: expect.any(String),
    NSLocationWhenInUseUsageDescription: expect.stringContaining('where paid contests are allowed'),
    NSCameraUsageDescription: expect.stringMatching(/profile.*who you are/),
    // The system ends clients without it once a page films.
    NSMicrophoneUsageDescription: expect.any(String),
    // The system ends clients without it at their start.
    UIApplicationSceneManifest: expect.any(Object),
    // What was built beforehand states no reasons for what it reads, and Apple's store wants them.
    pods: {EXPO_USE_PRECOMPILED_MODULES: 'false', 'apple.privacyManifestAggregationEnabled': 'true'},
  });
  // Packages bring texts that say what is asked for instead of why, which reviewers refuse.
  expect(Object.values(ios).filter(text => String(text).startsWith('Allow $'))).toEqual([]);
  expect(android.permissions).toContain('android.permission.ACCESS_FINE_LOCATION');
  // That of the debug builds' launcher.
  expect(JSON.stringify(ios.CFBundleURLTypes)).not.toContain('exp+');
});

describe('without Expo', () => {
  afterEach(() => {
    delete process.env.EXPO_PUBLIC_EDITION;
    delete process.env.BUILD_NUMBER;
  });

  test('every edition has its pictures', () => {
    for (const edition of Object.keys(editions)) {
      process.env.EXPO_PUBLIC_EDITION = edition;
      const pictures = JSON.stringify(appConfig()).match(/\.\/src\/assets\/[^"]+/g);
      expect(pictures).toContain(`./src/assets/editions/${edition}/notification.png`);
      expect(pictures?.filter(picture => !existsSync(picture))).toEqual([]);
    }
  });

  test('an edition that there is not ends every build, with the list of those there are', () => {
    process.env.EXPO_PUBLIC_EDITION = 'tessel';
    expect(() => appConfig()).toThrow(/EXPO_PUBLIC_EDITION .*zarn_dfs, sports_tessel, .*wimble-harl/);
  });

  /** What a plugin makes of a file. */
  const change = async (plugin: ConfigPlugin, file: string, modResults: object) => {
    const {mods} = plugin({name: '', slug: ''}) as any;
    return (await mods.android[file]({modRequest: {}, modResults})).modResults;
  };

  test("the store's signature has a name that means nothing else to Gradle", async () => {
    const {contents} = await change(storeSignature, 'appBuildGradle', {contents: 'dependencies {\n}'});
    expect(contents).toMatch(/signingConfigs \{\s+upload \{/);
    expect(contents).toContain('signingConfig = android.signingConfigs.upload');
  });

  test('every release bundles its code anew', async () => {
    const {contents} = await change(alwaysRebuildBundle, 'appBuildGradle', {contents: 'dependencies {\n}'});
    const [, pattern] = /it\.name ==~ \/(.+)\/.+\s+outputs\.upToDateWhen \{ false \}/.exec(contents)!;
    const sources = 'node_modules/@react-native/gradle-plugin/react-native-gradle-plugin/src/main/kotlin';
    const tasks = readFileSync(`${sources}/com/facebook/react/TaskConfiguration.kt`, 'utf8');
    expect(/register\("(.+)", BundleHermesCTask/.exec(tasks)![1]).toMatch(new RegExp(`^${pattern}$`));
  });

  test('what an SDK replaces in the manifest stays replaced', async () => {
    const application = {$: {'android:name': '.MainApplication', 'tools:replace': 'android:allowBackup'}};
    await change(leftToRight, 'manifest', {manifest: {application: [application]}});
    expect(application.$['tools:replace'].split(',')).toEqual(
      expect.arrayContaining(['android:allowBackup', 'android:supportsRtl', 'android:fullBackupContent']),
    );
  });

  test.each(['1.2', '-1', '0', 'next'])('the build number can not be "%s"', number => {
    process.env.BUILD_NUMBER = number;
    expect(() => appConfig()).toThrow('BUILD_NUMBER');
  });
});
