/*
 * Checks which style carries the shadow on either side of the version limit, 30 and 31, by
 * pretending to run on Android.
 */
import {Platform} from 'react-native';
import {render, screen} from '@testing-library/react-native';

import {FixedShadow} from './FixedShadow';

const shadowStyle = {shadowColor: '#FF0000', shadowRadius: 5, shadowOpacity: 0.5};

afterEach(() => {
  Object.defineProperty(Platform, 'Version', {configurable: true, value: undefined});
  jest.restoreAllMocks();
});

test.each([
  {
    effect: 'a box shadow',
    system: 'Android 11',
    version: 30,
    shadow: {boxShadow: '0px 0px 5px rgba(255,0,0,0.5)'},
  },
  {
    effect: 'a drop-shadow filter',
    system: 'Android 12',
    version: 31,
    shadow: {filter: 'drop-shadow(0px 0px 5px rgba(255,0,0,0.5))'},
  },
])('FixedShadow uses $effect on $system', ({version, shadow}) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  // Must stay configurable, or neither the cleanup nor the next case could define it again.
  Object.defineProperty(Platform, 'Version', {configurable: true, value: version});
  render(<FixedShadow style={shadowStyle} />);
  // The braces are part of the match, so the style object may hold no other key.
  expect(JSON.stringify(screen.toJSON())).toContain(JSON.stringify(shadow));
});
