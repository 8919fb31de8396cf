/*
 * Mounts a minimal drawer and moves it with fake timers, simulated drags and back button events.
 * The drawer shows the hook's `visible` flag as text, so the tests can tell when it accepts taps.
 * Closing is judged by the calls to `dismissOverlay`.
 */
import {View} from 'react-native';
import {GestureDetector, GestureHandlerRootView, State, type PanGesture} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {emit} from '@/platform/navigation/events';
import {wp} from '@/theme';

import {Text} from './Text';
import {useDrawerOverlay} from './useDrawerOverlay';

/**
 * Rejects so that the tests also cover the hook's `catch`, which swallows the error. `mockClear`
 * keeps this behavior.
 */
const dismissOverlay = jest
  .spyOn(navigation, 'dismissOverlay')
  .mockRejectedValue(new Error('The overlay is already closed'));

function Drawer() {
  const {dismiss, panResponder, visible} = useDrawerOverlay({componentId: 'drawer'});
  return (
    <GestureHandlerRootView>
      <GestureDetector gesture={panResponder.withTestId('sheet')}>
        <View>
          <Text onPress={dismiss}>{visible ? 'in place' : 'moving'}</Text>
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
/**
 * Distances count from the touch at 500. The gesture is recognized at 520, so `translationY` is 20
 * less than the distance. The last distance is where the finger lifts.
 */
const drag = (...distances: number[]) =>
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet'), [
      {state: State.BEGAN, absoluteY: 500},
      {state: State.ACTIVE, absoluteY: 520},
      ...distances.map(distance => ({absoluteY: 500 + distance, translationY: distance - 20})),
      {state: State.END, absoluteY: 500 + distances.at(-1)!},
    ]),
  );

beforeEach(() => {
  jest.useFakeTimers();
  dismissOverlay.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a drawer accepts taps only between its animations, and closes its overlay after it has slid out', () => {
  render(<Drawer />);
  // Sliding in takes 500 ms: the sheet still moves at 450 and rests at 600.
  wait(450);
  expect(screen.getByText('moving')).toBeOnTheScreen();
  wait(150);
  fireEvent.press(screen.getByText('in place'));
  expect(screen.getByText('moving')).toBeOnTheScreen();
  // Sliding out takes 300 ms, so the overlay is still there after 250 and closed after 400.
  wait(250);
  expect(dismissOverlay).not.toHaveBeenCalled();
  wait(150);
  expect(dismissOverlay.mock.calls).toEqual([['drawer']]);
});

test('dragging a drawer closes it only if the drag ends far enough below its start', () => {
  render(<Drawer />);
  wait(600);
  // Only the end counts. The drag passes the limit of `wp(20)` but returns to `wp(19)`, so the
  // drawer stays.
  drag(wp(50), wp(19));
  wait(600);
  expect(screen.getByText('in place')).toBeOnTheScreen();
  drag(wp(10), wp(21));
  wait(600);
  expect(dismissOverlay).toHaveBeenCalledTimes(1);
});

test('the back button closes only the topmost drawer', () => {
  render(<Drawer />);
  wait(600);
  // The first event names another instance and must leave this drawer in place, which the next
  // pass checks before it sends the matching ID.
  for (const instanceId of ['another drawer', 'drawer']) {
    expect(screen.getByText('in place')).toBeOnTheScreen();
    act(() => emit('overlayAttemptedToDismiss', {componentId: '@a/drawer', instanceId}));
  }
  wait(400);
  expect(dismissOverlay.mock.calls).toEqual([['drawer']]);
});
