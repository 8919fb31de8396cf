/*
 * Tests that two overlapping permission requests lead to one answer and one dismissal. The mocked
 * request stays pending until the test resolves it, which lets the test choose when each prompt
 * ends.
 */
import {act} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {PermissionStatus} from '@/platform/permissions';
import {prepareBackend} from '@/testing/backend';
import {leaveAppAndReturn, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

prepareBackend();
const vendors = globalThis.__sandbox!;

test('LocationRequired reports only the first result when the player opens the permission prompt twice', async () => {
  const prompts: ((status: PermissionStatus) => void)[] = [];
  vendors.setResult('locationPermission.request', () => new Promise(resolve => prompts.push(resolve)));
  const resolve = jest.fn();
  await renderScreen({name: NAVIGATION_SCREENS.LOCATION.LOCATION_NEEDED, inputs: {resolve}});
  const dismiss = jest.spyOn(navigation, 'dismissModal');

  await press('ALLOW');
  await press('ALLOW');
  // The button is disabled during the first request, so the second press does nothing.
  expect(prompts).toHaveLength(1);
  // Returning to the app enables the button again while the first prompt is still open.
  await act(async () => leaveAppAndReturn());
  await press('ALLOW');
  expect(prompts).toHaveLength(2);
  await act(async () => {
    prompts[0]!('granted');
    // Lets the first result be handled completely before the second arrives.
    await sleep(0);
    prompts[1]!('denied');
    await sleep(0);
  });
  expect(resolve.mock.calls[0]).toEqual(['granted']);
  expect(dismiss).toHaveBeenCalledTimes(1);
});
