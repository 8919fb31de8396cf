import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot} from '@/platform/navigation';

import {wrapComponents} from './wrapComponents';

// The engine reports what a boundary has caught.
jest.spyOn(console, 'error').mockImplementation(() => {});

const {GENERAL, HELP_CENTER, PROFILE} = NAVIGATION_SCREENS;
const sandbox = globalThis.__sandbox!;
const drawn = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}));
  await drawn();
};

let isBroken: boolean;
function Fragile() {
  if (isBroken) throw new Error('null is no entry');
  return <Text>Fine again</Text>;
}
const Sound = () => <Text>Sound</Text>;

const register = (name: string, component: () => React.ReactNode) =>
  navigation.registerComponent(name, () => wrapComponents(name, component));

beforeEach(async () => {
  isBroken = true;
  sandbox.reset();
  register(PROFILE.HOME, Sound);
  register(HELP_CENTER.HOME, Fragile);
  register(GENERAL.POPUP, Fragile);
  register(GENERAL.ZARN_LOGO, Fragile);
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME}]}});
  await drawn();
});

const failing = {name: HELP_CENTER.HOME, id: 'failing'} as const;
test.each([
  ['above another', 'GO BACK', () => navigation.push(PROFILE.HOME, failing)],
  ['as a modal', 'CLOSE', () => navigation.showModal({children: [failing]})],
])('a screen that fails %s can be tried again, and left', async (_, leave, open) => {
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME, id: PROFILE.HOME}]}});
  void open();
  await drawn();
  expect(screen.getByText("This Page Didn't Open")).toBeOnTheScreen();
  expect(sandbox.getCalls('crashReports.recordError')).toMatchObject([[{message: 'null is no entry'}]]);

  await press('TRY AGAIN');
  expect(screen.getByText("This Page Didn't Open")).toBeOnTheScreen();
  await press(leave);
  expect(screen.getByText('Sound')).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'TRY AGAIN'})).toBeNull();
});

test('a root has nowhere to go, and opens once its fault is gone', async () => {
  void navigation.setRoot({stack: {children: [failing]}});
  await drawn();
  expect(screen.getAllByRole('button')).toHaveLength(1);
  isBroken = false;
  await press('TRY AGAIN');
  expect(screen.getByText('Fine again')).toBeOnTheScreen();
});

test('a failing popup goes away, and a failing title leaves its place empty', async () => {
  const options = {topBar: {title: {component: {name: GENERAL.ZARN_LOGO}}}};
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME, options}]}});
  await drawn();
  void navigation.showOverlay({name: GENERAL.POPUP});
  await drawn();
  expect(sandbox.getCalls('crashReports.recordError')).toHaveLength(2);
  // Found only while nothing keeps the player from it.
  expect(screen.getByText('Sound')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();
});
