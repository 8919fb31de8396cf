/*
 * Drives the popup with fake timers and checks when its buttons react, how often their handlers
 * run and when the overlay is dismissed. Navigation calls are replaced by spies, so the popup
 * stays mounted after its dismissal and the tests can tap again while it is closing. Tests that
 * tap advance the clock first, because a popup ignores taps right after it opens.
 */
import {useContext} from 'react';
import {Text} from 'react-native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import type {PopupProps} from '@/navigation/messages';
import {navigation} from '@/platform/navigation';

import {PopupButtonDisableContext, PopupDismissContext} from './contexts';
import {Popup} from './Popup';

/**
 * Shared by all tests, so `beforeEach` has to clear its recorded calls.
 */
const dismissOverlay = jest.spyOn(navigation, 'dismissOverlay').mockResolvedValue();

/**
 * The instance ID `p1` is what `dismissOverlay` must receive later.
 */
const renderPopup = (props: PopupProps) =>
  render(<Popup {...props} componentId="@general/popup" instanceId="p1" />);
/**
 * 400 ms is enough for the tap delay of a normal popup and also for the fade-out.
 */
const waitForFade = () => act(() => jest.advanceTimersByTime(400));

beforeEach(() => {
  // Must run before a popup is rendered, or its timers would use the real clock.
  jest.useFakeTimers();
  dismissOverlay.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a popup ignores the second tap of the double tap that opened it', () => {
  const pay = jest.fn();
  renderPopup({title: 'Pay $25?', buttons: [{type: 'primary', text: 'PAY', onPress: pay}]});
  // Still within the double tap time, so the tap is dropped. After 400 ms more, the same button
  // works.
  act(() => jest.advanceTimersByTime(250));
  fireEvent.press(screen.getByText('PAY'));
  expect(pay).not.toHaveBeenCalled();
  waitForFade();
  fireEvent.press(screen.getByText('PAY'));
  expect(pay).toHaveBeenCalledTimes(1);
});

test('the buttons of an irreversible popup stay disabled for the duration of a slow double tap', () => {
  const save = jest.fn();
  renderPopup({
    title: 'Save for 90 days?',
    isIrreversible: true,
    buttons: [{type: 'primary', text: 'SAVE', onPress: save}],
  });
  // The longer delay is still running at 700 ms and is over at 800 ms, so the test limits it from
  // both sides.
  act(() => jest.advanceTimersByTime(700));
  expect(screen.getByRole('button', {name: 'SAVE'})).toBeDisabled();
  fireEvent.press(screen.getByText('SAVE'));
  expect(save).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByText('SAVE'));
  expect(save).toHaveBeenCalledTimes(1);
});

test('a popup only handles the first tap on its buttons, and closes after fading out', () => {
  const pay = jest.fn();
  const decline = jest.fn();
  renderPopup({
    title: 'Pay $25?',
    buttons: [
      {type: 'secondary', text: 'NO', onPress: decline},
      {type: 'primary', text: 'PAY', onPress: pay},
    ],
  });
  waitForFade();

  fireEvent.press(screen.getByText('PAY'));
  fireEvent.press(screen.getByText('PAY'));
  fireEvent.press(screen.getByTestId('popup-button-secondary-0'));

  expect(pay).toHaveBeenCalledTimes(1);
  expect(decline).not.toHaveBeenCalled();
  // The handler runs at the first tap, but the overlay is dismissed only after the fade.
  expect(dismissOverlay).not.toHaveBeenCalled();
  waitForFade();
  expect(dismissOverlay.mock.calls).toEqual([['p1']]);
});

/** Popup content that can enable the popup's buttons and close the popup. */
function PopupContent() {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const dismiss = useContext(PopupDismissContext);
  return (
    <>
      <Text onPress={() => setDisabled(false)}>type</Text>
      <Text onPress={dismiss}>done</Text>
    </>
  );
}

test('the content of a popup can close the popup, and enable its buttons that have useControlledDisabledState', () => {
  const confirm = jest.fn();
  renderPopup({
    children: <PopupContent />,
    buttons: [
      {type: 'primary', text: 'CONFIRM', onPress: confirm, useControlledDisabledState: true},
      {type: 'secondary', text: 'CANCEL'},
    ],
  });
  waitForFade();
  // Only CONFIRM follows the state set by the content. CANCEL doesn't have the flag and is
  // enabled.
  expect(screen.getByRole('button', {name: 'CONFIRM'})).toBeDisabled();
  expect(screen.getByRole('button', {name: 'CANCEL'})).toBeEnabled();

  fireEvent.press(screen.getByText('type'));
  expect(screen.getByRole('button', {name: 'CONFIRM'})).toBeEnabled();

  // Closing from the content counts as the one accepted action, so CONFIRM does nothing
  // afterwards.
  fireEvent.press(screen.getByText('done'));
  fireEvent.press(screen.getByText('CONFIRM'));
  expect(confirm).not.toHaveBeenCalled();
  waitForFade();
  expect(dismissOverlay).toHaveBeenCalledTimes(1);
});

test('a double tap on a support link closes the popup and opens one support screen', () => {
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
  renderPopup({content: 'Please %%contact support%%.', buttons: [{type: 'primary', text: 'OK'}]});
  waitForFade();

  fireEvent.press(screen.getByText('contact support'));
  fireEvent.press(screen.getByText('contact support'));
  waitForFade();
  // Lists the first screen of each opened modal, so a second modal would add an entry and fail the
  // comparison.
  expect(showModal.mock.calls.map(([{children}]) => children[0]?.name)).toEqual([
    '@helpCenter/contactSupport',
  ]);
  expect(dismissOverlay.mock.calls).toEqual([['p1']]);
});

test('a web link in a popup opens above the popup, which stays open', () => {
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  renderPopup({content: '@@https://a.example/terms;internal;Terms@@'});
  waitForFade();
  fireEvent.press(screen.getByText('Terms'));
  expect(showOverlay.mock.calls[0]?.[0]).toMatchObject({
    name: '@general/webview',
    inputs: {source: 'https://a.example/terms', openAsOverlay: true},
  });
  // Gives a dismissal that waits for the fade the time to happen. Without this, the next check
  // could pass too early.
  waitForFade();
  expect(dismissOverlay).not.toHaveBeenCalled();
});

test('a popup table has a row for each line, with at most two cells', async () => {
  // Tabs separate cells and line breaks separate rows. The first row has three cells, so `extra`
  // must be dropped, while `Note` is a row with a single cell.
  await i18nService.initI18n({useLocal: true, local: {en: {stats: {table: 'Goals\t3 pts\textra\nNote'}}}});
  renderPopup({
    table: {i18nKey: 'stats.table'},
    body: '**All** goals count.',
    buttons: [{type: 'primary', text: 'OK'}],
  });

  expect(screen.getByText('Goals')).toBeOnTheScreen();
  expect(screen.getByText('3 pts')).toHaveStyle({textAlign: 'right'});
  expect(screen.getByText('Note')).toBeOnTheScreen();
  expect(screen.queryByText('extra')).toBeNull();
});
