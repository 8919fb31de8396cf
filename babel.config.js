const expoPreset = require.resolve('babel-preset-expo', {paths: [require.resolve('expo/package.json')]});

module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  // Without this profile, unit tests get code for a much older JavaScript engine, which runs slower. Bundles for iOS
  // and Android use the profile by default.
  if (!isWeb) return {presets: [[expoPreset, {unstable_transformProfile: 'hermes-stable'}]]};
  return {
    presets: [[expoPreset, {worklets: false, reanimated: false}]],
    // Omits the copies of animation functions for the UI thread, which only exists on iOS and Android. They made up a
    // fifth of the bundle. The preset can't set this option, so its own copy of the plugin is disabled.
    plugins: [['react-native-worklets/plugin', {omitNativeOnlyData: true}]],
  };
};
