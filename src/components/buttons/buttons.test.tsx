/*
 * Tests the buttons mostly through `PressableOpacity`: its opacity, its touch area and the guards
 * that drop repeated or misdirected presses. Double tap tests pass positions and timestamps in the
 * events, so their results don't depend on how fast the test runs. The guard against two presses
 * in one task reopens in a microtask, so tests that need a later press to count wait before it.
 * The rest covers menus and the buttons that open and close modals, with the navigation calls
 * mocked.
 */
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
  ['an enabled button', 1, {}],
  ['a disabled button', 0.3, {disabled: true}],
  ['a disabled button with visualDisable={false}', 1, {disabled: true, visualDisable: false}],
  ['a disabled button with disabledOpacity', 0.6, {disabled: true, disabledOpacity: 0.6}],
  ['a disabled button with its own style', 0.9, {disabled: true, style: {opacity: 0.9}}],
])('disabled buttons ignore presses, and %s has an opacity of %d', (_button, opacity, props) => {
  const onPress = jest.fn();
  render(<PressableOpacity onPress={onPress} {...props} />);

  const button = screen.getByRole('button');
  expect(button).toHaveStyle({opacity});
  fireEvent.press(button);
  // Checks for the key, not its value. This works because each row that has the key sets it to
  // true.
  expect(onPress).toHaveBeenCalledTimes('disabled' in props ? 0 : 1);
});

test('a button ignores a tap if the list reuses the button for another row during the touch', async () => {
  const onPress = jest.fn();
  const renderRow = (id: string) => (
    <RowIdContext value={id}>
      <PressableOpacity onPress={() => onPress(id)} />
    </RowIdContext>
  );
  const {rerender} = render(renderRow('first'));
  const button = screen.getByRole('button');
  const tapWhileShowingSecondRow = () => {
    fireEvent(button, 'touchStart');
    rerender(renderRow('second'));
    fireEvent.press(button);
  };
  tapWhileShowingSecondRow();
  expect(onPress).not.toHaveBeenCalled();
  // The ignored press still passed through the single-press guard, which stays shut until a
  // microtask runs. Without this wait, the next press would be dropped there, whatever its row.
  await act(async () => {});
  // This time the row is already "second" when the touch starts, and rendering it again changes
  // nothing, so the press counts.
  tapWhileShowingSecondRow();
  expect(onPress.mock.calls).toEqual([['second']]);

  // Scrolling the list cancels the touch. After that, a screen reader can still press the button without a touch.
  await act(async () => {});
  fireEvent(button, 'touchStart');
  fireEvent(button, 'touchCancel');
  // Proves that the cancel cleared the recorded row. If "second" were still recorded, the press on
  // "third" would be ignored.
  rerender(renderRow('third'));
  fireEvent.press(button);
  expect(onPress).toHaveBeenLastCalledWith('third');
});

test('VoiceOver can press an enabled button, but not a disabled one', () => {
  const onPress = jest.fn();
  // Looks up the button on each call, so it runs the handler from the latest render.
  const tapWithVoiceOver = () => screen.getByRole('button').props.onAccessibilityTap();
  const {rerender} = render(<PressableOpacity disabled onPress={onPress} />);
  tapWithVoiceOver();
  expect(onPress).not.toHaveBeenCalled();
  rerender(<PressableOpacity onPress={onPress} />);
  tapWithVoiceOver();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a button in a scroll view looks pressed only after a delay', async () => {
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
  // Runs in the same task as the touch, before a delay can pass. The next line then polls until
  // the pressed style appears.
  expect(screen.getByRole('button')).not.toHaveStyle(pressed);
  await waitFor(() => expect(screen.getByRole('button')).toHaveStyle(pressed));
});

// The missing size is split evenly between opposite sides. An 18-point icon lacks 26 points, so
// each side gets 13. At 24 points, 20 are missing: the horizontal hitSlop supplies 12 + 4 = 16,
// and the other 4 add 2 to each side, giving 14 and 6. A hitSlop of 16 around 18 points already
// makes 50, so it stays as it is.
test.each<[string, number, Insets | number | undefined, Insets]>([
  ['a small icon', 18, undefined, {top: 13, bottom: 13, left: 13, right: 13}],
  [
    'a small icon with a smaller hitSlop on its right',
    24,
    {left: 12, right: 4},
    {top: 10, bottom: 10, left: 14, right: 6},
  ],
  ['a small icon with a large hitSlop', 18, 16, {top: 16, bottom: 16, left: 16, right: 16}],
  ['a large button', 60, undefined, {top: 0, bottom: 0, left: 0, right: 0}],
])('the touch area of %s is at least 44 points wide and high', (_button, size, hitSlop, expectedHitSlop) => {
  render(<PressableOpacity hitSlop={hitSlop} />);
  const button = screen.getByRole('button');
  // The touch area depends on the measured size. Tests have no layout pass, so the event is sent
  // by hand.
  fireEvent(button, 'layout', {nativeEvent: {layout: {width: size, height: size}}});
  expect(button).toHaveProp('hitSlop', expectedHitSlop);
});

test('a button ignores a second press in the same task, but accepts later presses', async () => {
  const onPress = jest.fn();
  render(<PrimaryButton text="PAY" onPress={onPress} />);
  // Both presses run in one synchronous loop, so no microtask can reopen the guard between them.
  const pressTwice = () => [1, 2].forEach(() => fireEvent.press(screen.getByRole('button')));
  pressTwice();
  expect(onPress).toHaveBeenCalledTimes(1);
  // The guard queued its reset before this await, so the reset runs before the test continues.
  await Promise.resolve();
  pressTwice();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a button shows its icon only if iconPosition is set', () => {
  const icon = <Text>icon</Text>;
  const {rerender} = render(<PrimaryButton text="SAVE" icon={icon} />);
  expect(screen.queryByText('icon')).toBeNull();

  rerender(<PrimaryButton text="SAVE" icon={icon} iconPosition="left" />);
  expect(screen.getByText('icon')).toBeOnTheScreen();
  // Matches only part of the name, because the icon is also text inside the button.
  expect(screen.getByRole('button', {name: /SAVE/})).toBeOnTheScreen();
});

test('menus leave out hidden rows and ignore presses on disabled rows', async () => {
  const onPress = jest.fn();
  const rows = [
    {key: 'a', text: 'Help', onPress: () => onPress('a')},
    {key: 'b', text: 'Secret', hidden: true},
    {key: 'c', text: 'Log out', onPress: () => onPress('c'), disabled: true},
  ];
  for (const Menu of [List, BadgeList]) {
    const {unmount} = render(<Menu data={[{key: 'menu', data: rows}]} />);
    for (const text of ['Help', 'Log out']) {
      // The async `act` also lets microtasks finish, so the guard has reopened before the next
      // press.
      await act(async () => void fireEvent.press(screen.getByText(text)));
    }
    expect(screen.queryByText('Secret')).toBeNull();
    unmount();
  }
  // One call from each menu type. The disabled row never adds "c".
  expect(onPress.mock.calls).toEqual([['a'], ['a']]);
});

test('PressableIconButton opens its screen as a modal with the given inputs', () => {
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
  render(
    <PressableIconButton
      iconName="settings"
      screen="@responsibleGaming/home"
      additionalOptions={{isModal: true}}
    />,
  );

  fireEvent.press(screen.getByRole('button', {name: 'Settings'}));
  // The `additionalOptions` prop arrives as `inputs`, and the modal's ID is the screen name with a
  // prefix. `toMatchObject` tolerates further properties.
  expect(showModal.mock.calls[0]?.[0]).toMatchObject({
    id: 'modal-@responsibleGaming/home',
    children: [{name: '@responsibleGaming/home', inputs: {isModal: true}}],
  });
});

test('CloseModalButton calls onClose when pressed, and onDismiss once its modal has closed', async () => {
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
  // `onClose` has run during the press, while `onDismiss` still waits for the navigation event.
  expect(events.mock.calls).toEqual([['closed']]);

  emit('modalDismissed', {stackId: 'modal-@other', modalsRemaining: 1});
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
  expect(events.mock.calls).toEqual([['closed'], ['dismissed']]);

  unmount();
  // Gives cleanup that is deferred past the unmount a task to run in. After that, the same event
  // must no longer reach `onDismiss`.
  await new Promise(resolve => setTimeout(resolve));
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
  expect(events).toHaveBeenCalledTimes(2);
});

test('with countsDoubleTapOnce, a double tap counts once, even if another control moves under the finger', async () => {
  const onPress = jest.fn();
  // The name is also the key, so a new name mounts a new control with its own refs instead of
  // updating the old one.
  const renderControl = (name: string) => (
    <View>
      <PressableOpacity key={name} countsDoubleTapOnce onPress={() => onPress(name)} />
    </View>
  );
  const {rerender} = render(renderControl('pick'));
  const pressAt = async (pageX: number, timestamp: number) => {
    fireEvent.press(screen.getByRole('button'), {nativeEvent: {pageX, pageY: 300, timestamp}});
    await Promise.resolve();
  };
  // Only this press counts. The second comes 300 ms later on the same control, 50 points away. The
  // third comes 350 ms after this one on a new control, 8 points away. Both are dropped.
  await pressAt(100, 5000);
  await pressAt(150, 5300);
  rerender(renderControl('moved control'));
  await pressAt(108, 5350);
  expect(onPress.mock.calls).toEqual([['pick']]);
  // Both of these count: one 42 points to the right of the dropped press, and one at the same spot
  // 450 ms later.
  await pressAt(150, 5350);
  await pressAt(150, 5800);
  expect(onPress.mock.calls.slice(1)).toEqual([['moved control'], ['moved control']]);
});

test('the second tap of a double tap on a sheet does not press a control behind the sheet, even if the tap is delivered late', async () => {
  const onPress = jest.fn();
  const clock = jest.spyOn(performance, 'now');
  // `time` is what `performance.now` returns while the press is handled, and `timestamp` is when
  // the touch itself happened. Separate values let a tap arrive late.
  const pressAt = async (time: number, timestamp: number, {sheetTop = 0} = {}) => {
    clock.mockReturnValue(time);
    // Page positions on a sheet start at its top. With a `sheetTop` of 57, `pageY` is 243 while
    // `screenY` stays 300, so both taps hit the same point on the screen although their page
    // positions differ.
    const position = {pageX: 100, pageY: 300 - sheetTop, screenX: 100, screenY: 300};
    fireEvent.press(screen.getByRole('button'), {nativeEvent: {...position, timestamp}});
    await Promise.resolve();
  };
  const renderControl = (name: string) => (
    <View>
      <PressableOpacity key={name} countsDoubleTapOnce onPress={onPress} />
    </View>
  );
  const {rerender} = render(renderControl('last player'));
  await pressAt(20_000, 9000, {sheetTop: 57});
  clock.mockReturnValue(20_200);
  recordLayoutChange();
  rerender(renderControl('clear all'));
  // Delivered 1500 ms after the first tap, but touched only 450 ms after it, so it must be dropped
  // as a second tap.
  await pressAt(21_500, 9450);
  expect(onPress).toHaveBeenCalledTimes(1);
  // The reverse case: delivered just 100 ms after the previous press, but touched 1150 ms later,
  // so it counts.
  await pressAt(21_600, 10_600);
  expect(onPress).toHaveBeenCalledTimes(2);
  // Other tests share `performance.now`, so they need the real clock back.
  clock.mockRestore();
});

test('a button accepts a touch right after a screen reader press', async () => {
  const onPress = jest.fn();
  render(<PressableOpacity countsDoubleTapOnce onPress={onPress} />);
  // The timestamps of screen reader presses and touches use different clocks.
  for (const nativeEvent of [{timestamp: Date.now()}, {pageX: 100, pageY: 300, timestamp: 5000}]) {
    fireEvent.press(screen.getByRole('button'), {nativeEvent});
    await Promise.resolve();
  }
  // The wait after each press reopens the single-press guard, so only double tap detection could
  // drop the touch. The first event has no position and a far larger timestamp, and must not pass
  // for the first half of a double tap.
  expect(onPress).toHaveBeenCalledTimes(2);
});
