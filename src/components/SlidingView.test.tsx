/*
 * Steps `SlidingView` through hiding, showing again and hiding fully, with fake timers in place of
 * real waiting.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {SlidingView} from './SlidingView';
import {Text} from './Text';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const handlePress = jest.fn();
const createView = (picks: number) => (
  <SlidingView isShown={picks > 0} from="bottom" duration={300}>
    <Text onPress={handlePress}>{picks} picks</Text>
  </SlidingView>
);
/**
 * The default queries skip `aria-hidden` elements, which is what the view becomes while it slides
 * out.
 */
const queryText = (text: string) => screen.queryByText(text, {includeHiddenElements: true});

test('SlidingView ignores taps while it slides out, and stays mounted if it is shown again before the animation ends', () => {
  render(createView(2));
  wait(400);
  screen.rerender(createView(0));
  // 200 of 300 ms, so the view is still sliding out.
  wait(200);
  expect(screen.queryByText('2 picks')).toBeNull();
  // The label still says 2 although 0 was passed, because the children are frozen.
  fireEvent.press(queryText('2 picks')!);
  expect(handlePress).not.toHaveBeenCalled();

  screen.rerender(createView(1));
  // Long enough for a leftover slide-out callback to have unmounted the view.
  wait(400);
  fireEvent.press(screen.getByText('1 picks'));
  expect(handlePress).toHaveBeenCalledTimes(1);

  screen.rerender(createView(0));
  wait(400);
  expect(screen.toJSON()).toBeNull();
  screen.rerender(createView(3));
  expect(screen.getByText('3 picks')).toBeOnTheScreen();
});
