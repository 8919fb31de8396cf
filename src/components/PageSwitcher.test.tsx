import {render, screen, userEvent} from '@testing-library/react-native';

import {PageSwitcher} from './PageSwitcher';
import {Text} from './Text';
import {TextInput} from './TextInput';

const draw = (page: number) => (
  <PageSwitcher page={page}>
    <TextInput placeholder="Name" />
    <Text>Second</Text>
  </PageSwitcher>
);

test('one page is shown, the others keep what they hold, and a page that is gone shows the last', async () => {
  render(draw(0));
  await userEvent.type(screen.getByPlaceholderText('Name'), 'Ann');
  expect(screen.queryByText('Second')).toBeNull();

  screen.rerender(draw(7));
  expect(screen.getByText('Second')).toBeOnTheScreen();
  expect(screen.queryByPlaceholderText('Name')).toBeNull();

  screen.rerender(draw(0));
  expect(screen.getByDisplayValue('Ann')).toBeOnTheScreen();
});
