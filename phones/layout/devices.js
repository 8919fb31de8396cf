/**
 * The phones that tests and pictures know, in points. `safeArea` lies beneath the system's own bars, `keyboard` is its
 * height from the lower edge.
 */
module.exports = {
  android: {
    screen: {width: 412, height: 915, scale: 2.625},
    safeArea: {top: 24, right: 0, bottom: 24, left: 0},
    keyboard: 316,
  },
  /** With the three navigation buttons instead of gestures. Few of its points fall on whole pixels. */
  'android-buttons': {
    screen: {width: 384, height: 854, scale: 2.8125},
    safeArea: {top: 24, right: 0, bottom: 48, left: 0},
    keyboard: 340,
  },
  /** Neither as long as those of today nor small. */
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
  /** With a button below the screen. */
  'ios-small': {
    screen: {width: 375, height: 667, scale: 2},
    safeArea: {top: 20, right: 0, bottom: 0, left: 0},
    keyboard: 260,
  },
};
