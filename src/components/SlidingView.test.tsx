import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {SlidingView} from './SlidingView';
import {Text} from './Text';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const press = jest.fn();
const draw = (picks: number) => (
  <SlidingView isShown={picks > 0} from="bottom" duration={300}>
    <Text onPress={press}>{picks} picks</Text>
  </SlidingView>
);
const seen = (text: string) => screen.queryByText(text, {includeHiddenElements: true});

test('what slides away is only a picture of what it was, and no earlier end takes what is back by then', () => {
  render(draw(2));
  wait(400);
  screen.rerender(draw(0));
  wait(200);
  expect(screen.queryByText('2 picks')).toBeNull();
  fireEvent.press(seen('2 picks')!);
  expect(press).not.toHaveBeenCalled();

  screen.rerender(draw(1));
  wait(400);
  fireEvent.press(screen.getByText('1 picks'));
  expect(press).toHaveBeenCalledTimes(1);

  screen.rerender(draw(0));
  wait(400);
  expect(screen.toJSON()).toBeNull();
  screen.rerender(draw(3));
  expect(screen.getByText('3 picks')).toBeOnTheScreen();
});
