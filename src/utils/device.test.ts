/*
 * Tests device detection and scaling by replacing what they read: the platform, the screen size
 * and the safe area insets.
 */
import {Dimensions, Platform} from 'react-native';

import {ifGestureNavigation, ifNotched} from './device';
import {scaledWidth, wp} from './scaling';

const metrics = {scale: 2, fontScale: 1};
const setScreenSize = ({width, height}: {width: number; height: number}) =>
  Dimensions.set({window: {width, height, ...metrics}, screen: {width, height, ...metrics}});

const mockInsets = {top: 0, bottom: 0, left: 0, right: 0};
jest.mock('react-native-safe-area-context', () => ({
  initialWindowMetrics: {
    // Jest moves `jest.mock` above the imports, so a getter puts off reading `mockInsets` until
    // the insets are requested.
    get insets() {
      return mockInsets;
    },
  },
}));

// The number before the expected pair is the top inset. In landscape, the longer side of 812 still
// counts as an iPhone with gestures, but the inset of 0 means no notch. Tall iPads and Android
// phones get 16, because only iPhones qualify.
test.each([
  ['an iPhone without a home button', {OS: 'ios'}, {width: 375, height: 812}, 44, [32, 54]],
  [
    'an iPhone without a home button in landscape orientation',
    {OS: 'ios'},
    {width: 812, height: 375},
    0,
    [32, 45],
  ],
  ['an iPhone with a home button', {OS: 'ios'}, {width: 375, height: 667}, 20, [16, 45]],
  ['an iPad', {OS: 'ios', isPad: true}, {width: 820, height: 1180}, 32, [16, 45]],
  ['an Android phone', {OS: 'android'}, {width: 412, height: 915}, 24, [16, 45]],
  ['an Android phone with a camera cutout', {OS: 'android'}, {width: 412, height: 915}, 49, [16, 54]],
])('ifGestureNavigation and ifNotched recognize %s', (_, platform, size, top, expected) => {
  // Saves whole descriptors, so that getters come back as getters.
  const originalPlatform = Object.getOwnPropertyDescriptors(Platform);
  Object.defineProperties(Platform, {
    OS: {value: platform.OS, configurable: true},
    isPad: {value: 'isPad' in platform, configurable: true},
  });
  setScreenSize(size);
  mockInsets.top = top;
  expect([ifGestureNavigation(32, 16), ifNotched(54, 45)]).toEqual(expected);
  Object.defineProperties(Platform, originalPlatform);
});

test('scaledWidth and wp scale with the screen width and round to whole pixels', () => {
  setScreenSize({width: 414, height: 896});
  expect(scaledWidth(375)).toBe(414);
  // 10 × 414 / 375 = 11.04, which rounds to 11.
  expect(scaledWidth(10)).toBe(11);
  expect(wp(33.3)).toBe(138);
});
