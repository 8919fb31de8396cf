import {act} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {PermissionStatus} from '@/platform/permissions';
import {prepareBackend} from '@/testing/backend';
import {leaveAndReturn, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

prepareBackend();
const vendors = globalThis.__sandbox!;

test('of two questions to the system the first answer counts, and closes the page once', async () => {
  const answers: ((status: PermissionStatus) => void)[] = [];
  vendors.setResult('locationPermission.request', () => new Promise(resolve => answers.push(resolve)));
  const resolve = jest.fn();
  await renderScreen({name: NAVIGATION_SCREENS.LOCATION.LOCATION_NEEDED, inputs: {resolve}});
  const dismiss = jest.spyOn(navigation, 'dismissModal');

  await press('ALLOW');
  await press('ALLOW');
  expect(answers).toHaveLength(1);
  await act(async () => leaveAndReturn());
  await press('ALLOW');
  expect(answers).toHaveLength(2);
  await act(async () => {
    answers[0]!('granted');
    await sleep(0);
    answers[1]!('denied');
    await sleep(0);
  });
  expect(resolve.mock.calls[0]).toEqual(['granted']);
  expect(dismiss).toHaveBeenCalledTimes(1);
});
