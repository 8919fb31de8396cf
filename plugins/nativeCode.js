const {
  CodeGenerator,
  withAppBuildGradle,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');

/**
 * @param {typeof withMainActivity | typeof withAppDelegate | typeof withAppBuildGradle} withSource
 * @param {RegExp} anchor
 * @param {number} [offset] 0 puts the code before the anchor.
 * @returns {(tag: string, code: string) => import('expo/config-plugins').ConfigPlugin}
 */
const adding =
  (withSource, anchor, offset = 1) =>
  (tag, code) =>
  config =>
    withSource(config, result => {
      const {contents} = CodeGenerator.mergeContents({
        tag,
        src: result.modResults.contents,
        anchor,
        offset,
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
  /** Groovy for the build of Android's app. */
  addToBuild: adding(withAppBuildGradle, /^dependencies {/, 0),
  /** Swift that becomes a member of what sets React Native up on iPhones. */
  addToFactoryDelegate: adding(withAppDelegate, /class ReactNativeDelegate/),
};
