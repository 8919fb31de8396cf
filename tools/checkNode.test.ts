import {isSupportedVersion} from './checkNode';

test.each([
  ['18.20.8', false],
  ['20.19.3', false],
  ['20.19.4', true],
  ['20.20.0', true],
  ['21.7.3', false],
  ['22.13.0', true],
  ['24.2.9', false],
  ['24.3.0-nightly', true],
  ['26.0.0', true],
])('isSupportedVersion(%j) returns %s', (version, expected) => {
  expect(isSupportedVersion(version)).toBe(expected);
});
