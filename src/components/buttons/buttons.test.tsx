import {Text, View, type Insets} from 'react-native';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';

import {RowIdContext} from '@/components/lists/RowIdContext';
import {BadgeList, List} from '@/components/menus/List';
import {ScrollView} from '@/components/ScrollView';
import {navigation} from '@/platform/navigation';
import {emit} from '@/platform/navigation/events';
import {recordLayoutChange} from '@/platform/touchable/doubleTaps';

import {CloseModalButton} from './CloseModalButton';
import {PressableIconButton} from './PressableIconButton';
import {PressableOpacity} from './PressableOpacity';
import {PrimaryButton} from './PrimaryButton';

test.each([
  ['at rest', {}, 1],
  ['disabled', {disabled: true}, 0.3],
  ['busy: dead, but not dimmed', {disabled: true, visualDisable: false}, 1],
  ['disabled with an opacity of its own', {disabled: true, disabledOpacity: 0.6}, 0.6],
  ["disabled, with the caller's style", {disabled: true, style: {opacity: 0.9}}, 0.9],
])('a control %s', (_state, props, opacity) => {
  const onPress = jest.fn();
  render(<PressableOpacity onPress={onPress} {...props} />);

  const control = screen.getByRole('button');
  expect(control).toHaveStyle({opacity});
  fireEvent.press(control);
  expect(onPress).toHaveBeenCalledTimes('disabled' in props ? 0 : 1);
});

test('a tap that began on another row of a list presses nothing', async () => {
  const onPress = jest.fn();
  const row = (id: string) => (
    <RowIdContext value={id}>
      <PressableOpacity onPress={() => onPress(id)} />
    </RowIdContext>
  );
  const {rerender} = render(row('first'));
  const control = screen.getByRole('button');
  const tap = (meanwhile = () => {}) => {
    fireEvent(control, 'touchStart');
    meanwhile();
    fireEvent.press(control);
  };
  tap(() => rerender(row('second')));
  expect(onPress).not.toHaveBeenCalled();
  await act(async () => {});
  tap(() => rerender(row('second')));
  expect(onPress.mock.calls).toEqual([['second']]);

  // A list that scrolls takes the touch over, and a screen reader presses without one.
  await act(async () => {});
  fireEvent(control, 'touchStart');
  fireEvent(control, 'touchCancel');
  rerender(row('third'));
  fireEvent.press(control);
  expect(onPress).toHaveBeenLastCalledWith('third');
});

test('an iPhone that reads the screen presses the control itself, not whatever lies above it', () => {
  const onPress = jest.fn();
  const tap = () => screen.getByRole('button').props.onAccessibilityTap();
  const {rerender} = render(<PressableOpacity disabled onPress={onPress} />);
  tap();
  expect(onPress).not.toHaveBeenCalled();
  rerender(<PressableOpacity onPress={onPress} />);
  tap();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('on a page that scrolls, only a finger that rests makes a control look pressed', async () => {
  const touch = {persist() {}, nativeEvent: {pageX: 0, pageY: 0}, currentTarget: {measure() {}}};
  const touchDown = () => fireEvent(screen.getByRole('button'), 'responderGrant', touch);
  const pressed = {opacity: 0.5};
  const {unmount} = render(<PressableOpacity />);
  touchDown();
  expect(screen.getByRole('button')).toHaveStyle(pressed);
  unmount();

  render(
    <ScrollView>
      <PressableOpacity />
    </ScrollView>,
  );
  touchDown();
  expect(screen.getByRole('button')).not.toHaveStyle(pressed);
  await waitFor(() => expect(screen.getByRole('button')).toHaveStyle(pressed));
});

test.each<[string, number, Insets | number | undefined, Insets]>([
  ['a small icon', 18, undefined, {top: 13, bottom: 13, left: 13, right: 13}],
  ['one with a neighbour on its right', 24, {left: 12, right: 4}, {top: 10, bottom: 10, left: 14, right: 6}],
  ['one that reaches far enough', 18, 16, {top: 16, bottom: 16, left: 16, right: 16}],
  ['a large one', 60, undefined, {top: 0, bottom: 0, left: 0, right: 0}],
])('a finger can hit %s', (_, size, hitSlop, reach) => {
  render(<PressableOpacity hitSlop={hitSlop} />);
  const control = screen.getByRole('button');
  fireEvent(control, 'layout', {nativeEvent: {layout: {width: size, height: size}}});
  expect(control).toHaveProp('hitSlop', reach);
});

test('of presses that come at once only the first counts; later ones count again', async () => {
  const onPress = jest.fn();
  render(<PrimaryButton text="PAY" onPress={onPress} />);
  const pressTwice = () => [1, 2].forEach(() => fireEvent.press(screen.getByRole('button')));
  pressTwice();
  expect(onPress).toHaveBeenCalledTimes(1);
  await Promise.resolve();
  pressTwice();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a button draws its icon only on a named side', () => {
  const icon = <Text>icon</Text>;
  const {rerender} = render(<PrimaryButton text="SAVE" icon={icon} />);
  expect(screen.queryByText('icon')).toBeNull();

  rerender(<PrimaryButton text="SAVE" icon={icon} iconPosition="left" />);
  expect(screen.getByText('icon')).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: /SAVE/})).toBeOnTheScreen();
});

test('menus leave hidden rows out, and disabled ones dead', async () => {
  const press = jest.fn();
  const rows = [
    {key: 'a', text: 'Help', onPress: () => press('a')},
    {key: 'b', text: 'Secret', hidden: true},
    {key: 'c', text: 'Log out', onPress: () => press('c'), disabled: true},
  ];
  for (const Menu of [List, BadgeList]) {
    const {unmount} = render(<Menu data={[{key: 'menu', data: rows}]} />);
    for (const row of ['Help', 'Log out']) {
      await act(async () => void fireEvent.press(screen.getByText(row)));
    }
    expect(screen.queryByText('Secret')).toBeNull();
    unmount();
  }
  expect(press.mock.calls).toEqual([['a'], ['a']]);
});

test("a top bar's icon opens its screen with the given inputs", () => {
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
  render(
    <PressableIconButton
      iconName="settings"
      screen="@responsibleGaming/home"
      additionalOptions={{isModal: true}}
    />,
  );

  fireEvent.press(screen.getByRole('button', {name: 'Settings'}));
  expect(showModal.mock.calls[0]?.[0]).toMatchObject({
    id: 'modal-@responsibleGaming/home',
    children: [{name: '@responsibleGaming/home', inputs: {isModal: true}}],
  });
});

test('a close button tells a press from the end of its modal', async () => {
  const dismissModal = jest.spyOn(navigation, 'dismissModal').mockResolvedValue();
  const events = jest.fn();
  const {unmount} = render(
    <CloseModalButton
      modalComponentId="@a/b"
      onClose={() => events('closed')}
      onDismiss={() => events('dismissed')}
    />,
  );

  fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  expect(dismissModal).toHaveBeenCalledWith('@a/b');
  expect(events.mock.calls).toEqual([['closed']]);

  emit('modalDismissed', {stackId: 'modal-@other', modalsRemaining: 1});
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
  expect(events.mock.calls).toEqual([['closed'], ['dismissed']]);

  unmount();
  await new Promise(resolve => setTimeout(resolve));
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
  expect(events).toHaveBeenCalledTimes(2);
});

test('a second press that comes soon takes nothing back, also on what has moved there', async () => {
  const onPress = jest.fn();
  const control = (name: string) => (
    <View>
      <PressableOpacity key={name} countsDoubleTapOnce onPress={() => onPress(name)} />
    </View>
  );
  const {rerender} = render(control('pick'));
  const pressAt = async (pageX: number, timestamp: number) => {
    fireEvent.press(screen.getByRole('button'), {nativeEvent: {pageX, pageY: 300, timestamp}});
    await Promise.resolve();
  };
  await pressAt(100, 5000);
  await pressAt(150, 5300);
  rerender(control('what moved there'));
  await pressAt(108, 5350);
  expect(onPress.mock.calls).toEqual([['pick']]);
  await pressAt(150, 5350);
  await pressAt(150, 5800);
  expect(onPress.mock.calls.slice(1)).toEqual([['what moved there'], ['what moved there']]);
});

test('a slow second half takes nothing away that lay beneath a sheet, though a busy phone hands it on late', async () => {
  const onPress = jest.fn();
  const clock = jest.spyOn(performance, 'now');
  const pressAt = async (time: number, timestamp: number, {sheetTop = 0} = {}) => {
    clock.mockReturnValue(time);
    const place = {pageX: 100, pageY: 300 - sheetTop, screenX: 100, screenY: 300};
    fireEvent.press(screen.getByRole('button'), {nativeEvent: {...place, timestamp}});
    await Promise.resolve();
  };
  const control = (name: string) => (
    <View>
      <PressableOpacity key={name} countsDoubleTapOnce onPress={onPress} />
    </View>
  );
  const {rerender} = render(control('last player'));
  await pressAt(20_000, 9000, {sheetTop: 57});
  clock.mockReturnValue(20_200);
  recordLayoutChange();
  rerender(control('clear all'));
  await pressAt(21_500, 9450);
  expect(onPress).toHaveBeenCalledTimes(1);
  await pressAt(21_600, 10_600);
  expect(onPress).toHaveBeenCalledTimes(2);
  clock.mockRestore();
});

test("a finger is heard after a screen reader's press, which goes by another clock", async () => {
  const onPress = jest.fn();
  render(<PressableOpacity countsDoubleTapOnce onPress={onPress} />);
  for (const nativeEvent of [{timestamp: Date.now()}, {pageX: 100, pageY: 300, timestamp: 5000}]) {
    fireEvent.press(screen.getByRole('button'), {nativeEvent});
    await Promise.resolve();
  }
  expect(onPress).toHaveBeenCalledTimes(2);
});
