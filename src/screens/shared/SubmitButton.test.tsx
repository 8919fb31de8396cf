/*
 * Checks that the button ignores a second press in the same tick.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';

import {sleep} from '@/utils';

import {SubmitButton} from './SubmitButton';

test('two presses at once count as one, a later one counts again', async () => {
  const onPress = jest.fn();
  render(<SubmitButton i18nKey="profile.wallet.deposit" onPress={onPress} isReady isLoading={false} />);
  const press = () => fireEvent.press(screen.getByRole('button'));
  press();
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
  // Lets pending timers run, after which the next press must count again.
  await sleep(0);
  press();
  expect(onPress).toHaveBeenCalledTimes(2);
});
