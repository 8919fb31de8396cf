/** Simulates the packages that describe the device and the app: expo-application, expo-constants, and expo-device. */
module.exports = ({isIOS, options, nativeCapabilities: {config}, safeArea}) => ({
  modules: {
    ExpoApplication: {
      applicationName: options.app?.name ?? config.name,
      applicationId: options.app?.id ?? (isIOS ? config.ios.bundleIdentifier : config.android.package),
      nativeApplicationVersion: config.version,
      nativeBuildVersion: '1',
      androidId: isIOS ? undefined : 'dd96dec43fb81c97',
      // A constant, so that whatever the app derives from the installation time is the same in
      // each run.
      getInstallationTimeAsync: async () => 1760000000000,
      // Fixed like `androidId`, so the phone keeps its identity between calls and restarts.
      // `androidId` is undefined on iOS, whereas this function answers on both platforms.
      getIosIdForVendorAsync: async () => '68753A44-4D6F-1226-9C60-0050E4C00067',
    },
    ExponentConstants: {
      executionEnvironment: 'bare',
      statusBarHeight: safeArea.top,
      debugMode: false,
      isHeadless: false,
      platform: isIOS ? {ios: {buildNumber: '1'}} : {android: {versionCode: 1}},
      // Android passes the manifest as JSON, and iOS as an object.
      manifest: isIOS ? config : JSON.stringify(config),
      // The same on both platforms, so the app can't tell them apart by the user agent here. That
      // difference shows in `platform` above and `osName` below.
      getWebViewUserAgentAsync: async () => 'Mozilla/5.0',
    },
    ExpoDevice: {
      isDevice: true,
      deviceType: 1,
      ...(isIOS
        ? {brand: 'Apple', manufacturer: 'Apple', modelId: 'iPhone14,7', modelName: 'iPhone 14'}
        : {brand: 'google', manufacturer: 'Google', modelName: 'Pixel 7', platformApiLevel: 35}),
      ...(isIOS ? {osName: 'iOS', osVersion: '18.5'} : {osName: 'Android', osVersion: '15'}),
    },
  },
});
