/**
 * Simulated phones. All lengths are in points. `safeArea` has the insets of the system bars, and `keyboard` is the
 * keyboard's height.
 */
module.exports = {
  android: {
    screen: {width: 412, height: 915, scale: 2.625},
    safeArea: {top: 24, right: 0, bottom: 24, left: 0},
    keyboard: 316,
  },
  /**
   * Has three navigation buttons instead of gestures. At its scale, most lengths in points aren't a whole number of
   * pixels, which reveals rounding problems.
   */
  'android-buttons': {
    screen: {width: 384, height: 854, scale: 2.8125},
    safeArea: {top: 24, right: 0, bottom: 48, left: 0},
    keyboard: 340,
  },
  /** Has an aspect ratio between those of current phones and small ones. Some screens have separate styles for it. */
  'android-older': {
    screen: {width: 360, height: 740, scale: 3},
    safeArea: {top: 24, right: 0, bottom: 48, left: 0},
    keyboard: 320,
  },
  'android-small': {
    screen: {width: 360, height: 640, scale: 2},
    safeArea: {top: 24, right: 0, bottom: 48, left: 0},
    keyboard: 300,
  },
  ios: {
    screen: {width: 390, height: 844, scale: 3},
    safeArea: {top: 47, right: 0, bottom: 34, left: 0},
    keyboard: 336,
  },
  /** Has a home button, so nothing covers the bottom of the screen. */
  'ios-small': {
    screen: {width: 375, height: 667, scale: 2},
    safeArea: {top: 20, right: 0, bottom: 0, left: 0},
    keyboard: 260,
  },
};
