/**
 * Configures Metro to also watch the `node_modules` folder three levels up.
 */
const {getDefaultConfig} = require('expo/metro-config');
const {join} = require('node:path');

const config = getDefaultConfig(__dirname);
config.watchFolders = [join(__dirname, '../../../node_modules')];
module.exports = config;
