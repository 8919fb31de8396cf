import {Platform} from 'react-native';

import {getKeyboardOverlap} from './getKeyboardOverlap';

const iPhone = {height: 844, windowHeight: 844, bottomInset: 34};
const duringCall = {height: 647, windowHeight: 667, bottomInset: 0};
const android = {height: 892, windowHeight: 892, bottomInset: 24};
const lowerHalf = {height: 430, windowHeight: 430, bottomInset: 24};

test.each([
  {of: 'an iPhone', system: 'ios', client: iPhone, keyboard: {screenY: 508, height: 336}, covered: 336},
  {of: 'one without movement', system: 'ios', client: iPhone, keyboard: {screenY: 0, height: 0}, covered: 0},
  {
    of: 'one with a call',
    system: 'ios',
    client: duringCall,
    keyboard: {screenY: 407, height: 260},
    covered: 260,
  },
  {of: 'Android', system: 'android', client: android, keyboard: {screenY: 576, height: 292}, covered: 316},
  {
    of: 'Android, in the lower half of its screen',
    system: 'android',
    client: lowerHalf,
    keyboard: {screenY: 576, height: 292},
    covered: 316,
  },
  {
    of: 'Android, where the window gets lower',
    system: 'android',
    client: {...android, height: 576},
    keyboard: {screenY: 576, height: 292},
    covered: 0,
  },
  {
    of: 'Android, where it floats',
    system: 'android',
    client: android,
    keyboard: {screenY: 868, height: -24},
    covered: 0,
  },
] as const)('the keyboard of $of covers $covered points', ({system, client, keyboard, covered}) => {
  jest.replaceProperty(Platform, 'OS', system);
  expect(getKeyboardOverlap({screenX: 0, width: 400, ...keyboard}, client)).toBe(covered);
});
