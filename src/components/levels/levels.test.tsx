/*
 * Checks the step durations of `planProgressAnimation` directly, then renders `LevelsProgressBar`
 * against the real store and moves time by hand. The bar tests change props or store state,
 * advance the fake clock with `wait`, and read the level from the accessibility label. `nextPopup`
 * is mocked, so popup requests can be counted without opening anything.
 */
import {act, render, screen} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {communicationService} from '@/services/CommunicationService';
import {resetAllStateAction, store} from '@/store';
import {setCanShowProgressAnimation, setViewingWheel} from '@/store/ui';

import {LevelsProgressBar} from './LevelsProgressBar';
import {styles} from './LevelsProgressBar.styles';
import {planProgressAnimation} from './progressAnimation';

const nextPopup = jest.spyOn(communicationService, 'nextPopup').mockResolvedValue({});

beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls but keeps the mocked result, so each test counts from zero.
  nextPopup.mockClear();
  store.dispatch(resetAllStateAction());
});
afterEach(() => jest.useRealTimers());

// For the level-up, the first fill covers 1 - 0.8 = 0.2, which takes 350 + 900 * 0.2 ** 0.75 =
// 619.2 ms. Without any distance, the base of 350 ms remains.
test.each([
  ['unchanged progress', {level: 3, progress: 0.3}, {level: 3, progress: 0.3}, [350]],
  ['more progress', {level: 3, progress: 0.2}, {level: 3, progress: 0.6}, [802.7]],
  ['a level-up', {level: 3, progress: 0.8}, {level: 4, progress: 0.1}, [619.2, 250, 250, 0, 510]],
  ['a lower level', {level: 3, progress: 0.5}, {level: 2, progress: 0.5}, [350]],
])('planProgressAnimation returns steps with the right durations for %s', (_, previous, next, durations) => {
  const steps = planProgressAnimation(previous, next);
  expect(steps.map(({duration}) => Math.round(duration * 10) / 10)).toEqual(durations);
});

const renderBar = (level: number, progress: number, isPrimary = true) => (
  <LevelsProgressBar isGlobal showLevel isPrimary={isPrimary} level={level} progress={progress} />
);
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const setCovered = (isCovered: boolean) =>
  act(() => store.dispatch(setCanShowProgressAnimation({canShowProgressAnimation: !isCovered})));

test('a covered level bar delays its animation, and shows the new level when the animation ends', () => {
  const {rerender} = render(renderBar(3, 0.8), {wrapper});
  wait(500);

  setCovered(true);
  rerender(renderBar(4, 0.5));
  rerender(renderBar(5, 0.1));
  wait(5000);
  expect(screen.getByLabelText('Level 3')).toBeOnTheScreen();

  // The changes to levels 4 and 5 play as one level-up from 0.8 to 0.1. The last fill takes about
  // 510 ms, so waiting 505 ms stops just before the level changes, and the next 10 ms pass that
  // point.
  setCovered(false);
  // The start delay, the fill to the end, the flash, and the fill to 0.1.
  wait(100 + 619 + 500 + 505);
  expect(screen.getByLabelText('Level 3')).toBeOnTheScreen();
  wait(10);
  expect(screen.getByLabelText('Level 5')).toBeOnTheScreen();
});

test('RollingNumber sets the height of each digit to its line height', () => {
  render(renderBar(9, 0.8), {wrapper});
  const height = styles.level.lineHeight;
  // The digits are hidden from screen readers, so the query must include hidden elements. A
  // one-digit level matters too: every digit column contains a 9, and `getByText` fails on several
  // matches.
  expect(screen.getByText('9', {includeHiddenElements: true})).toHaveStyle({height});
});

test('the level bar shows the new level at once if another change interrupts the animation', () => {
  const {rerender} = render(renderBar(3, 0.8), {wrapper});
  rerender(renderBar(4, 0.1));
  wait(300);
  // After 300 ms the first fill is still running, so this change interrupts it.
  rerender(renderBar(4, 0.2));
  expect(screen.getByLabelText('Level 4')).toBeOnTheScreen();
});

test('only the primary level bar can open the level-up popup: on mount, after a level-up, and when the player leaves the wheel', () => {
  const {rerender, unmount} = render(renderBar(3, 0.8), {wrapper});
  expect(nextPopup.mock.calls).toEqual([[{popupTypes: ['levelTakeover']}]]);
  rerender(renderBar(4, 0.1));
  expect(nextPopup).toHaveBeenCalledTimes(1);
  // Longer than the whole level-up animation, which takes about 1.7 seconds.
  wait(3000);
  expect(nextPopup).toHaveBeenCalledTimes(2);

  act(() => store.dispatch(setViewingWheel({viewingWheel: true})));
  expect(nextPopup).toHaveBeenCalledTimes(2);
  act(() => store.dispatch(setViewingWheel({viewingWheel: false})));
  expect(nextPopup).toHaveBeenCalledTimes(3);
  unmount();

  render(renderBar(3, 0.8, false), {wrapper});
  // A primary bar at level 0 requests no popup either.
  render(renderBar(0, 0.8), {wrapper});
  expect(nextPopup).toHaveBeenCalledTimes(3);
});
