// Creates plugins that add code to the native projects. This file is JavaScript, because Expo compiles a plugin's
// TypeScript file, but not the files that it imports.
const {
  CodeGenerator,
  withAppBuildGradle,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');

/**
 * @param {typeof withMainActivity | typeof withAppDelegate | typeof withAppBuildGradle} withFile Edits the native file
 * @param {RegExp} anchor The code is inserted after the line that matches
 * @param {number} [offset] 0 inserts the code before that line instead
 * @returns {(tag: string, code: string) => import('expo/config-plugins').ConfigPlugin}
 */
const createCodeInserter =
  (withFile, anchor, offset = 1) =>
  (tag, code) =>
  config =>
    withFile(config, result => {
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

module.exports = {
  /** Runs Kotlin code when Android starts the app's process. */
  runOnAppStart: createCodeInserter(withMainApplication, /loadReactNative\(this\)/),
  /** Runs Kotlin code before Android creates the activity. */
  runBeforeActivityCreation: createCodeInserter(withMainActivity, /override fun onCreate\(/),
  /** Runs Kotlin code after Android has created the activity. */
  runAfterActivityCreation: createCodeInserter(withMainActivity, /super\.onCreate\(/),
  /** Adds a Kotlin member to the activity. */
  addToActivity: createCodeInserter(withMainActivity, /class MainActivity/),
  /** Adds Groovy code to the Gradle build of the Android app. */
  addToGradleBuild: createCodeInserter(withAppBuildGradle, /^dependencies {/, 0),
  /** Adds a Swift member to the delegate that sets up React Native on iOS. */
  addToReactNativeDelegate: createCodeInserter(withAppDelegate, /class ReactNativeDelegate/),
};
