import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot, type ScreenProps} from '@/platform/navigation';

import {branchDeeplinkHandler} from './marketingLinks';
import {NavigationProvider, useNavigation} from './useNavigation';

/**
 * Navigation commands finish asynchronously, so this lets 20 ms of real time pass inside `act`
 * before the next check.
 */
const waitForRender = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

const {HOME, VERIFY_PHONE_CODE, USERNAME} = NAVIGATION_SCREENS.ONBOARDING;

function Form() {
  const {push} = useNavigation();
  // Runs while the code screen is still above the form. `push` compares names, and the two differ,
  // so this one goes through.
  const openUsername = () => void push({name: USERNAME});
  return (
    <Text onPress={() => void push({name: VERIFY_PHONE_CODE, inputs: {onSuccess: openUsername}})}>
      Send code
    </Text>
  );
}
const Code = ({onSuccess}: {onSuccess: () => void}) => <Text onPress={onSuccess}>Accept</Text>;
const Welcome = () => <Text>Welcome</Text>;

test('push ignores the second tap of a double tap, but not a push of a different screen', async () => {
  const FormScreen = (props: ScreenProps) => (
    <NavigationProvider value={props}>
      <Form />
    </NavigationProvider>
  );
  navigation.registerComponent(HOME, () => FormScreen);
  navigation.registerComponent(VERIFY_PHONE_CODE, () => Code);
  navigation.registerComponent(USERNAME, () => Welcome);
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{name: HOME}]}});
  await waitForRender();

  fireEvent.press(screen.getByText('Send code'));
  await waitForRender();
  // The form is already covered by the code screen, so the query has to include hidden elements to
  // tap it again.
  fireEvent.press(screen.getByText('Send code', {includeHiddenElements: true}));
  await waitForRender();
  expect(screen.getAllByText('Accept', {includeHiddenElements: true})).toHaveLength(1);

  fireEvent.press(screen.getByText('Accept'));
  await waitForRender();
  expect(screen.getByText('Welcome')).toBeTruthy();
});

test('a link to a contest opens a new screen, unless that contest is already open', async () => {
  const Contest = ({contestId}: {contestId: string}) => <Text>Contest {contestId}</Text>;
  navigation.registerComponent(HOME, () => Welcome);
  navigation.registerComponent(NAVIGATION_SCREENS.WHEELS.MULTI_LINE_PICK_SELECTION, () => Contest);
  render(<NavigationRoot />);
  // Links push onto this root by default, so the stack's screen needs its ID.
  void navigation.setRoot({stack: {children: [{id: NAVIGATION_ROOTS.MORE_GAMES, name: HOME}]}});
  await waitForRender();

  // The second link has the same screen name but another contest, so it must open. The third
  // repeats the second and must not.
  for (const contestId of ['old', 'new', 'new']) {
    branchDeeplinkHandler({$deeplink_path: `contest/wheels/${contestId}`}, true);
    await waitForRender();
  }
  expect(screen.getByText('Contest new')).toBeVisible();
  // A duplicate would cover the first copy, so hidden screens count too.
  expect(screen.getAllByText('Contest new', {includeHiddenElements: true})).toHaveLength(1);
});
