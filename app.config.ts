import {
  CodeGenerator,
  withAndroidManifest,
  withMainApplication,
  type ConfigPlugin,
} from 'expo/config-plugins';
import type {ExpoConfig} from 'expo/config';

import {version} from './package.json';
import backgrounds from './src/assets/editions/backgrounds.json';
import editions from './src/constants/editionApps.json';
import embeddedFonts from './src/platform/fonts/embedded.json';

const isEdition = (name: string): name is keyof typeof editions => Object.hasOwn(editions, name);

/** Android only says whether a store link can be opened when the app declares that it asks. */
const withStoreQuery: ConfigPlugin = config =>
  withAndroidManifest(config, result => {
    const {manifest} = result.modResults;
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        intent: [
          {
            action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
            data: [{$: {'android:scheme': 'market'}}],
          },
        ],
      },
    ];
    return result;
  });

/**
 * When a connection breaks before the answer is there, Android's HTTP library sends the request again by itself, and a
 * card could be charged twice. It leaves alone what says that it can be sent only once.
 */
const sendBodiesOnce = `    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder(
      com.facebook.react.modules.network.CustomClientBuilder { client ->
        client.addInterceptor { chain ->
          val request = chain.request()
          val bodyToSendOnce = request.body?.let { body ->
            object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }
          }
          chain.proceed(request.newBuilder().method(request.method, bodyToSendOnce).build())
        }
      }
    )`;

const withBodiesSentOnce: ConfigPlugin = config =>
  withMainApplication(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag: 'bodies-sent-once',
      src: result.modResults.contents,
      anchor: /loadReactNative\(this\)/,
      offset: 1,
      comment: '//',
      newSrc: sendBodiesOnce,
    });
    result.modResults.contents = contents;
    return result;
  });

export default (): ExpoConfig => {
  const requested = process.env.EXPO_PUBLIC_EDITION ?? '';
  const edition = isEdition(requested) ? requested : 'zarn_dfs';
  const {name, id, scheme} = editions[edition];
  const pictures = `./src/assets/editions/${edition}`;

  const config: ExpoConfig = {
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
      buildNumber: '1',
      supportsTablet: false,
      // Keyboards and the system's own questions look the way the player has set the phone.
      userInterfaceStyle: 'automatic',
      infoPlist: {LSApplicationQueriesSchemes: ['itms-apps']},
    },
    android: {
      package: id,
      versionCode: 1,
      adaptiveIcon: {foregroundImage: `${pictures}/adaptive.png`, backgroundColor: backgrounds[edition].icon},
    },
    web: {bundler: 'metro', output: 'single', favicon: `${pictures}/icon.png`},
    plugins: [
      ['expo-secure-store', {faceIDPermission: false}],
      [
        'expo-splash-screen',
        {image: `${pictures}/splash.png`, backgroundColor: backgrounds[edition].splash, imageWidth: 200},
      ],
      ['expo-font', embeddedFonts],
      ['expo-notifications', {icon: './src/assets/ZarnIcon@3x.png'}],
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
          cameraPermission: 'This lets you take a picture for your profile.',
          microphonePermission: false,
        },
      ],
    ],
  };
  return withBodiesSentOnce(withStoreQuery(config));
};
