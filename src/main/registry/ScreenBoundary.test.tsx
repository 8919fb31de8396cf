/*
 * Opens a component that throws while rendering in each place where navigation can show it:
 * pushed, in a modal, as the root, as a popup and as a top bar title. Before each test, the
 * sandbox is reset, the components are registered in their boundaries, and a working root screen
 * is shown. The tests then look for the buttons that fit the place and for the recorded errors.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot} from '@/platform/navigation';

import {wrapComponents} from './wrapComponents';

// Hides the errors that React logs when a boundary catches them.
jest.spyOn(console, 'error').mockImplementation(() => {});

const {GENERAL, HELP_CENTER, PROFILE} = NAVIGATION_SCREENS;
const sandbox = globalThis.__sandbox!;
/**
 * Navigation updates arrive asynchronously. Waiting 20 ms inside `act` lets React apply them
 * before the assertions run.
 */
const waitForRender = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}));
  await waitForRender();
};

/**
 * Read on each render, so a test can make the next retry succeed without registering the screen
 * again.
 */
let shouldFail: boolean;
function FailingScreen() {
  if (shouldFail) throw new Error('null is no entry');
  return <Text>Recovered</Text>;
}
const WorkingScreen = () => <Text>Working</Text>;

const register = (name: string, component: () => React.ReactNode) =>
  navigation.registerComponent(name, () => wrapComponents(name, component));

beforeEach(async () => {
  shouldFail = true;
  sandbox.reset();
  register(PROFILE.HOME, WorkingScreen);
  register(HELP_CENTER.HOME, FailingScreen);
  register(GENERAL.POPUP, FailingScreen);
  register(GENERAL.ZARN_LOGO, FailingScreen);
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME}]}});
  await waitForRender();
});

const failingScreen = {name: HELP_CENTER.HOME, id: 'failing'} as const;
// The two rows cover both ways to close: a pushed screen is popped, and a modal is dismissed.
test.each([
  ['pushed screen', 'GO BACK', () => navigation.push(PROFILE.HOME, failingScreen)],
  ['modal', 'CLOSE', () => navigation.showModal({children: [failingScreen]})],
])('a %s that fails to render shows a retry button and a close button', async (_, closeButton, open) => {
  // Sets the root again with an explicit ID, because `push` needs the ID of a component in the
  // stack.
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME, id: PROFILE.HOME}]}});
  void open();
  await waitForRender();
  expect(screen.getByText("This Page Didn't Open")).toBeOnTheScreen();
  // The outer array lists the calls and the inner one their arguments, so this also checks that
  // the error was reported just once.
  expect(sandbox.getCalls('crashReports.recordError')).toMatchObject([[{message: 'null is no entry'}]]);

  // `shouldFail` is still true, so the retry fails too and the error screen must come back.
  await press('TRY AGAIN');
  expect(screen.getByText("This Page Didn't Open")).toBeOnTheScreen();
  await press(closeButton);
  expect(screen.getByText('Working')).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'TRY AGAIN'})).toBeNull();
});

test('a root screen that fails to render shows only a retry button, which renders the screen again', async () => {
  void navigation.setRoot({stack: {children: [failingScreen]}});
  await waitForRender();
  // The single button is the retry button, since a root has no screen to return to.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  shouldFail = false;
  await press('TRY AGAIN');
  expect(screen.getByText('Recovered')).toBeOnTheScreen();
});

test('a popup that fails to render closes, and a top bar title that fails to render stays empty', async () => {
  const options = {topBar: {title: {component: {name: GENERAL.ZARN_LOGO}}}};
  void navigation.setRoot({stack: {children: [{name: PROFILE.HOME, options}]}});
  await waitForRender();
  void navigation.showOverlay({name: GENERAL.POPUP});
  await waitForRender();
  // One error comes from the title and one from the popup.
  expect(sandbox.getCalls('crashReports.recordError')).toHaveLength(2);
  // `getByText` doesn't find text behind an open popup, so this also checks that the popup has closed.
  expect(screen.getByText('Working')).toBeOnTheScreen();
  // Neither failure may leave an error screen with its retry button behind.
  expect(screen.queryByRole('button')).toBeNull();
});
