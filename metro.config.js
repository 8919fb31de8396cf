const {readFileSync} = require('node:fs');
const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Adds the Babel configuration and the variables that are inlined into the code to Metro's cache key. Otherwise, a
// release could contain cached modules of the previous build, with the sandbox or the colors of another edition.
const inlinedVariables = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([
  inlinedVariables.sort(),
  readFileSync(require.resolve('./babel.config'), 'utf8'),
]);

// Loads each module when one of its exports is first used, instead of at startup.
config.transformer.getTransformOptions = async () => ({transform: {inlineRequires: true}});

config.transformer.minifierPath = require.resolve('./tools/minify');

config.resolver.assetExts.push('lottie');

module.exports = config;
