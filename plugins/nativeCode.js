const {
  CodeGenerator,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');

/**
 * @param {typeof withMainActivity | typeof withAppDelegate} withSource
 * @param {RegExp} anchor
 * @returns {(tag: string, code: string) => import('expo/config-plugins').ConfigPlugin}
 */
const adding = (withSource, anchor) => (tag, code) => config =>
  withSource(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag,
      src: result.modResults.contents,
      anchor,
      offset: 1,
      comment: '//',
      newSrc: code,
    });
    result.modResults.contents = contents;
    return result;
  });

/** Plugins that add code to what Expo writes. Not in TypeScript, of which Expo reads a plugin's own file only. */
module.exports = {
  /** Kotlin that runs whenever Android starts the client. */
  runAtStart: adding(withMainApplication, /loadReactNative\(this\)/),
  /** Runs before the activity is created. */
  runBeforeCreation: adding(withMainActivity, /override fun onCreate\(/),
  /** Runs as soon as the activity is created. */
  runAfterCreation: adding(withMainActivity, /super\.onCreate\(/),
  /** Becomes a member of the activity. */
  addToActivity: adding(withMainActivity, /class MainActivity/),
  /** Swift that becomes a member of what sets React Native up on iPhones. */
  addToFactoryDelegate: adding(withAppDelegate, /class ReactNativeDelegate/),
};
