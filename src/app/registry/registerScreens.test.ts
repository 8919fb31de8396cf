import {NAVIGATION_SCREENS} from '@/constants/screens';

import {registeredComponents} from './registerScreens';

test('each of the 95 screens and top-bar components is registered once, under a name of the table', () => {
  const names = registeredComponents.map(({screenName}) => screenName);
  const known = Object.values(NAVIGATION_SCREENS).flatMap(entry =>
    typeof entry === 'string' ? [entry] : Object.values<string>(entry),
  );
  expect(new Set(names).size).toBe(95);
  expect(names).toHaveLength(95);
  expect(names.filter(name => !known.includes(name))).toEqual([]);
});
