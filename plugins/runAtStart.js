const {CodeGenerator, withMainApplication} = require('expo/config-plugins');

/**
 * A plugin that runs this Kotlin whenever Android starts the client. Not in TypeScript, of which Expo reads a plugin's own
 * file only.
 *
 * @param {string} tag
 * @param {string} code
 * @returns {import('expo/config-plugins').ConfigPlugin}
 */
exports.runAtStart = (tag, code) => config =>
  withMainApplication(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag,
      src: result.modResults.contents,
      anchor: /loadReactNative\(this\)/,
      offset: 1,
      comment: '//',
      newSrc: code,
    });
    result.modResults.contents = contents;
    return result;
  });
