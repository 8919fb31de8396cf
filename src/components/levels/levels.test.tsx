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
  nextPopup.mockClear();
  store.dispatch(resetAllStateAction());
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the first showing', {level: 3, progress: 0.3}, {level: 3, progress: 0.3}, [0, 350]],
  ['progress', {level: 3, progress: 0.2}, {level: 3, progress: 0.6}, [0, 802.7]],
  ['a new level', {level: 3, progress: 0.8}, {level: 4, progress: 0.1}, [619.2, 510]],
  ['a lower level', {level: 3, progress: 0.5}, {level: 2, progress: 0.5}, [0, 350]],
])('how long %s takes', (_, shown, next, durations) => {
  const {toEnd, toProgress} = planProgressAnimation(shown, next);
  expect([toEnd, toProgress].map(time => Math.round(time * 10) / 10)).toEqual(durations);
});

const bar = (level: number, progress: number, isPrimary = true) => (
  <LevelsProgressBar isGlobal showLevel isPrimary={isPrimary} level={level} progress={progress} />
);
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const cover = (isCovered: boolean) =>
  act(() => store.dispatch(setCanShowProgressAnimation({canShowProgressAnimation: !isCovered})));

test('a new level shows once the bar has filled, and not while something covers it', () => {
  const {rerender} = render(bar(3, 0.8), {wrapper});
  wait(500);

  cover(true);
  rerender(bar(4, 0.5));
  rerender(bar(5, 0.1));
  wait(5000);
  expect(screen.getByLabelText('Level 3')).toBeOnTheScreen();

  cover(false);
  // The pause, the way to the end, the flash and the way to 0.1.
  wait(100 + 619 + 500 + 505);
  expect(screen.getByLabelText('Level 3')).toBeOnTheScreen();
  wait(10);
  expect(screen.getByLabelText('Level 5')).toBeOnTheScreen();
});

test('a digit is as high as the way that it rolls, whatever a phone makes of its line', () => {
  render(bar(9, 0.8), {wrapper});
  const height = styles.level.lineHeight;
  expect(screen.getByText('9', {includeHiddenElements: true})).toHaveStyle({height});
});

test('a run that is cut short still ends where it was meant to', () => {
  const {rerender} = render(bar(3, 0.8), {wrapper});
  rerender(bar(4, 0.1));
  wait(300);
  rerender(bar(4, 0.2));
  expect(screen.getByLabelText('Level 4')).toBeOnTheScreen();
});

test('only the first header asks for what celebrates a level: at first, after a new one and after the wheel', () => {
  const {rerender, unmount} = render(bar(3, 0.8), {wrapper});
  expect(nextPopup.mock.calls).toEqual([[{popupTypes: ['levelTakeover']}]]);
  rerender(bar(4, 0.1));
  expect(nextPopup).toHaveBeenCalledTimes(1);
  wait(3000);
  expect(nextPopup).toHaveBeenCalledTimes(2);

  act(() => store.dispatch(setViewingWheel({viewingWheel: true})));
  expect(nextPopup).toHaveBeenCalledTimes(2);
  act(() => store.dispatch(setViewingWheel({viewingWheel: false})));
  expect(nextPopup).toHaveBeenCalledTimes(3);
  unmount();

  render(bar(3, 0.8, false), {wrapper});
  render(bar(0, 0.8), {wrapper});
  expect(nextPopup).toHaveBeenCalledTimes(3);
});
