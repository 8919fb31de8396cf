const expoPreset = require.resolve('babel-preset-expo', {paths: [require.resolve('expo/package.json')]});

module.exports = api => {
  const isForBrowsers = api.caller(caller => caller?.platform === 'web');
  // Bundles for phones are made for their engine anyway; unit tests would get what suits a much older one, and run slower.
  if (!isForBrowsers) return {presets: [[expoPreset, {unstable_transformProfile: 'hermes-stable'}]]};
  return {
    presets: [[expoPreset, {worklets: false, reanimated: false}]],
    // Animations run as they are there. Their second copy, for a thread that only phones have, was a fifth of it all.
    plugins: [['react-native-worklets/plugin', {omitNativeOnlyData: true}]],
  };
};
