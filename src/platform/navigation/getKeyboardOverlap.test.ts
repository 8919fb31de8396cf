/*
 * Checks the keyboard overlap for iOS and Android layouts, including calls, split screen, resized
 * apps and floating keyboards. Each row replaces `Platform.OS` before the call, because the
 * function picks its formula from it.
 */
import {Platform} from 'react-native';

import {getKeyboardOverlap} from './getKeyboardOverlap';

const iPhone = {height: 844, windowHeight: 844, bottomInset: 34};
/**
 * The app is 20 points shorter than the window. The expected overlap is 667 - 407 = 260, while the
 * app's height would give 240.
 */
const iPhoneInCall = {height: 647, windowHeight: 667, bottomInset: 0};
const android = {height: 892, windowHeight: 892, bottomInset: 24};
/**
 * The keyboard top is 430 - 24 - 292 = 114, so 430 - 114 = 316 points are covered, although
 * `screenY` lies below this window's height.
 */
const lowerHalf = {height: 430, windowHeight: 430, bottomInset: 24};

test.each([
  {device: 'an iPhone', os: 'ios', app: iPhone, keyboard: {screenY: 508, height: 336}, overlap: 336},
  {
    device: 'an iPhone if the player prefers cross-fade transitions',
    os: 'ios',
    app: iPhone,
    keyboard: {screenY: 0, height: 0},
    overlap: 0,
  },
  {
    device: 'a small iPhone during a call',
    os: 'ios',
    app: iPhoneInCall,
    keyboard: {screenY: 407, height: 260},
    overlap: 260,
  },
  {device: 'Android', os: 'android', app: android, keyboard: {screenY: 576, height: 292}, overlap: 316},
  {
    device: 'Android with the app in the lower half of a split screen',
    os: 'android',
    app: lowerHalf,
    keyboard: {screenY: 576, height: 292},
    overlap: 316,
  },
  {
    device: 'Android if the OS resizes the app to end above the keyboard',
    os: 'android',
    app: {...android, height: 576},
    keyboard: {screenY: 576, height: 292},
    overlap: 0,
  },
  {
    device: 'Android with a floating keyboard',
    os: 'android',
    app: android,
    keyboard: {screenY: 868, height: -24},
    overlap: 0,
  },
] as const)('getKeyboardOverlap returns $overlap points on $device', ({os, app, keyboard, overlap}) => {
  jest.replaceProperty(Platform, 'OS', os);
  expect(getKeyboardOverlap({screenX: 0, width: 400, ...keyboard}, app)).toBe(overlap);
});
