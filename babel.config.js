const expoPreset = require.resolve('babel-preset-expo', {paths: [require.resolve('expo/package.json')]});

module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  // Unit tests would otherwise get code for a much older JavaScript engine, which runs slower. Bundles for iOS and
  // Android use this profile by default.
  if (!isWeb) return {presets: [[expoPreset, {unstable_transformProfile: 'hermes-stable'}]]};
  return {
    presets: [[expoPreset, {worklets: false, reanimated: false}]],
    // Leaves out the copies of animation functions for the UI thread, which only iOS and Android have. They were a
    // fifth of the bundle. The preset can't set this option, so its own copy of the plugin is disabled.
    plugins: [['react-native-worklets/plugin', {omitNativeOnlyData: true}]],
  };
};
