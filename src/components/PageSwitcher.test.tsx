/*
 * Drives one mounted `PageSwitcher` through pages 0, 7 and 0 again, so that state typed on the
 * first page must survive being hidden.
 */
import {render, screen, userEvent} from '@testing-library/react-native';

import {PageSwitcher} from './PageSwitcher';
import {Text} from './Text';
import {TextInput} from './TextInput';

const createSwitcher = (page: number) => (
  <PageSwitcher page={page}>
    <TextInput placeholder="Name" />
    <Text>Second</Text>
  </PageSwitcher>
);

test('PageSwitcher keeps the state of hidden pages, and shows the last page for an index that is too high', async () => {
  render(createSwitcher(0));
  await userEvent.type(screen.getByPlaceholderText('Name'), 'Ann');
  expect(screen.queryByText('Second')).toBeNull();

  // With two pages, index 7 is clamped to min(7, 1) = 1, the second page.
  screen.rerender(createSwitcher(7));
  expect(screen.getByText('Second')).toBeOnTheScreen();
  expect(screen.queryByPlaceholderText('Name')).toBeNull();

  // The field has no `value` prop, so "Ann" is still there only if it was never unmounted.
  screen.rerender(createSwitcher(0));
  expect(screen.getByDisplayValue('Ann')).toBeOnTheScreen();
});
