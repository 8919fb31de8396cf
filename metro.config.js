const {readFileSync} = require('node:fs');
const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// These variables are written into the code. The cache knows neither them nor how code is translated: without this, a
// release could get another edition's colours, or the sandbox, from the build before it.
const inlined = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([
  inlined.sort(),
  readFileSync(require.resolve('./babel.config'), 'utf8'),
]);

// A module runs when something of it is first used, not when the client starts.
config.transformer.getTransformOptions = async () => ({transform: {inlineRequires: true}});

config.transformer.minifierPath = require.resolve('./tools/minify');

config.resolver.assetExts.push('lottie');

module.exports = config;
