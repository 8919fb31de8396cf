import {useContext} from 'react';
import {Text} from 'react-native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import type {PopupProps} from '@/navigation/messages';
import {navigation} from '@/platform/navigation';

import {PopupButtonDisableContext, PopupDismissContext} from './contexts';
import {Popup} from './Popup';

const dismissOverlay = jest.spyOn(navigation, 'dismissOverlay').mockResolvedValue();

const show = (popup: PopupProps) => render(<Popup {...popup} componentId="@general/popup" instanceId="p1" />);
const fade = () => act(() => jest.advanceTimersByTime(400));

beforeEach(() => {
  jest.useFakeTimers();
  dismissOverlay.mockClear();
});
afterEach(() => jest.useRealTimers());

test('the second half of the tap that opened a popup answers nothing', () => {
  const pay = jest.fn();
  show({title: 'Pay $25?', buttons: [{type: 'primary', text: 'PAY', onPress: pay}]});
  act(() => jest.advanceTimersByTime(250));
  fireEvent.press(screen.getByText('PAY'));
  expect(pay).not.toHaveBeenCalled();
  fade();
  fireEvent.press(screen.getByText('PAY'));
  expect(pay).toHaveBeenCalledTimes(1);
});

test('an answer that holds for good looks ready once a slow double tap would be over', () => {
  const save = jest.fn();
  show({
    title: 'Save for 90 days?',
    isIrreversible: true,
    buttons: [{type: 'primary', text: 'SAVE', onPress: save}],
  });
  act(() => jest.advanceTimersByTime(700));
  expect(screen.getByRole('button', {name: 'SAVE'})).toBeDisabled();
  fireEvent.press(screen.getByText('SAVE'));
  expect(save).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByText('SAVE'));
  expect(save).toHaveBeenCalledTimes(1);
});

test('however often a popup is pressed while it fades, it acts once, and then it is gone', () => {
  const pay = jest.fn();
  const leave = jest.fn();
  show({
    title: 'Pay $25?',
    buttons: [
      {type: 'secondary', text: 'NO', onPress: leave},
      {type: 'primary', text: 'PAY', onPress: pay},
    ],
  });
  fade();

  fireEvent.press(screen.getByText('PAY'));
  fireEvent.press(screen.getByText('PAY'));
  fireEvent.press(screen.getByTestId('popup-button-secondary-0'));

  expect(pay).toHaveBeenCalledTimes(1);
  expect(leave).not.toHaveBeenCalled();
  expect(dismissOverlay).not.toHaveBeenCalled();
  fade();
  expect(dismissOverlay.mock.calls).toEqual([['p1']]);
});

function Confirmation() {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const dismiss = useContext(PopupDismissContext);
  return (
    <>
      <Text onPress={() => setDisabled(false)}>type</Text>
      <Text onPress={dismiss}>done</Text>
    </>
  );
}

test('its content decides when a waiting button may be pressed, and may close the popup', () => {
  const confirm = jest.fn();
  show({
    children: <Confirmation />,
    buttons: [
      {type: 'primary', text: 'CONFIRM', onPress: confirm, useControlledDisabledState: true},
      {type: 'secondary', text: 'CANCEL'},
    ],
  });
  fade();
  expect(screen.getByRole('button', {name: 'CONFIRM'})).toBeDisabled();
  expect(screen.getByRole('button', {name: 'CANCEL'})).toBeEnabled();

  fireEvent.press(screen.getByText('type'));
  expect(screen.getByRole('button', {name: 'CONFIRM'})).toBeEnabled();

  fireEvent.press(screen.getByText('done'));
  fireEvent.press(screen.getByText('CONFIRM'));
  expect(confirm).not.toHaveBeenCalled();
  fade();
  expect(dismissOverlay).toHaveBeenCalledTimes(1);
});

test('contact support opens once, and the popup makes room for it', () => {
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
  show({content: 'Please %%contact support%%.', buttons: [{type: 'primary', text: 'OK'}]});
  fade();

  fireEvent.press(screen.getByText('contact support'));
  fireEvent.press(screen.getByText('contact support'));
  fade();
  expect(showModal.mock.calls.map(([{children}]) => children[0]?.name)).toEqual([
    '@helpCenter/contactSupport',
  ]);
  expect(dismissOverlay.mock.calls).toEqual([['p1']]);
});

test('a page that its text links to opens above it', () => {
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  show({content: '@@https://a.example/terms;internal;Terms@@'});
  fade();
  fireEvent.press(screen.getByText('Terms'));
  expect(showOverlay.mock.calls[0]?.[0]).toMatchObject({
    name: '@general/webview',
    inputs: {source: 'https://a.example/terms', openAsOverlay: true},
  });
  fade();
  expect(dismissOverlay).not.toHaveBeenCalled();
});

test('a table has a row for each line and two cells in each', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: {stats: {table: 'Goals\t3 pts\textra\nNote'}}}});
  show({
    table: {i18nKey: 'stats.table'},
    body: '**All** goals count.',
    buttons: [{type: 'primary', text: 'OK'}],
  });

  expect(screen.getByText('Goals')).toBeOnTheScreen();
  expect(screen.getByText('3 pts')).toHaveStyle({textAlign: 'right'});
  expect(screen.getByText('Note')).toBeOnTheScreen();
  expect(screen.queryByText('extra')).toBeNull();
});
