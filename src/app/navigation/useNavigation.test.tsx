/*
 * Runs useNavigation against the real navigation layer with three tiny screens. Form pushes Code
 * and hands it a callback that uses Form's own push, so pressing Accept navigates from a screen
 * that is already covered.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {navigation, NavigationRoot, type ScreenProps} from '@/platform/navigation';

import {NavigationProvider, useNavigation} from './useNavigation';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

/**
 * Waits 20 ms of real time inside act, so that pending pushes and the renders they cause are done
 * before the next step; fake timers would leave it hanging.
 */
const drawn = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

function Form() {
  const {push} = useNavigation();
  const goOn = () => void push({name: 'welcome'});
  return <Text onPress={() => void push({name: 'code', inputs: {onAccept: goOn}})}>Send code</Text>;
}
const Code = ({onAccept}: {onAccept: () => void}) => <Text onPress={onAccept}>Accept</Text>;
const Welcome = () => <Text>Welcome</Text>;

test('a double tap opens a screen once, and a covered screen can still lead on', async () => {
  const EnclosedForm = (props: ScreenProps) => (
    <NavigationProvider value={props}>
      <Form />
    </NavigationProvider>
  );
  navigation.registerComponent('form', () => EnclosedForm, Form);
  navigation.registerComponent('code', () => Code, Code);
  navigation.registerComponent('welcome', () => Welcome, Welcome);
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{name: 'form'}]}});
  await drawn();

  fireEvent.press(screen.getByText('Send code'));
  await drawn();
  // The form is covered by now, so the query has to include hidden elements to press it again.
  fireEvent.press(screen.getByText('Send code', {includeHiddenElements: true}));
  await drawn();
  // Hidden elements count too, or a second copy lying underneath would go unnoticed.
  expect(screen.getAllByText('Accept', {includeHiddenElements: true})).toHaveLength(1);

  fireEvent.press(screen.getByText('Accept'));
  await drawn();
  expect(screen.getByText('Welcome')).toBeTruthy();
});
