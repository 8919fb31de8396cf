import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import {act, render, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot} from '@/platform/navigation';
import {NoResponseError} from '@/utils/errors';

import {clearFailure, clearPageFailure, showFailure, showNagAlert} from './messages';

const {HOME, USERNAME} = NAVIGATION_SCREENS.ONBOARDING;
const {NAG_ALERT, POPUP} = NAVIGATION_SCREENS.GENERAL;

const Page = () => <Text>Page</Text>;
const Banner = ({i18nKey}: {i18nKey: string}) => <Text>{i18nKey}</Text>;

const push = () => void navigation.push(HOME, {id: USERNAME, name: USERNAME});
const pop = () => void navigation.pop(USERNAME);
const openModal = () => void navigation.showModal({id: 'modal', children: [{name: USERNAME}]});
const closeModal = () => void navigation.dismissModal('modal');
const startAgain = () => void navigation.setRoot({stack: {children: [{id: HOME, name: HOME}]}});
const openPopup = () => void navigation.showOverlay({name: POPUP});

const fail = () => showFailure(null, {i18nKey: 'failed'});
const failToPay = () => showFailure(null, {i18nKey: 'failed', disableModalDismiss: true});
const failToKnow = () => showFailure({errorCode: 'localErrors.entryStillPending'}, {i18nKey: 'failed'});
const succeed = () => showNagAlert({type: 'success', i18nKey: 'done'});
const inform = () => showNagAlert({type: 'info', i18nKey: 'news'});
const together =
  (...steps: (() => void)[]) =>
  () =>
    steps.forEach(step => step());

const drawn = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

beforeEach(async () => {
  for (const name of [HOME, USERNAME]) navigation.registerComponent(name, () => Page);
  navigation.registerComponent(NAG_ALERT, () => Banner);
  navigation.registerComponent(POPUP, () => Page);
  render(<NavigationRoot />);
  startAgain();
  await drawn();
  await act(() => navigation.dismissAllOverlays());
});

test.each<[string, (() => void)[], string[]]>([
  ['goes when another page comes', [fail, push], []],
  ['goes when its page is left', [push, fail, pop], []],
  ['goes when a modal covers its page', [fail, openModal], []],
  ['goes with its modal', [openModal, fail, closeModal], []],
  ['goes when everything starts again', [fail, startAgain], []],
  ['goes when a success is told, and only then', [fail, inform, succeed], ['news', 'done']],
  ['goes when another one is told', [fail, inform, fail], ['news', 'failed']],
  ['goes when it is out of date', [failToPay, clearFailure], []],
  ['goes when something new begins on its page', [fail, clearPageFailure], []],
  ['stays on its page, whatever asks a question there', [fail, openPopup], ['failed']],
  ['stays when its page closes with it', [push, together(fail, pop)], ['failed']],
  ['stays when its page has closed for it', [openModal, together(closeModal, fail)], ['failed']],
  ['goes with the page beneath then', [push, together(fail, pop), openModal], []],
  [
    'stays wherever its player goes when it speaks of money',
    [openModal, failToPay, clearPageFailure, closeModal, push],
    ['failed'],
  ],
  [
    'stays as well when nobody knows whether money has moved',
    [openModal, failToKnow, closeModal],
    ['failed'],
  ],
])('a failure %s', async (_, steps, left) => {
  for (const step of steps) {
    act(step);
    await drawn();
  }
  const texts = ['failed', 'news', 'done'].flatMap(text => screen.queryAllByText(text));
  expect(texts.map(({props}) => props.children).sort()).toEqual(left.sort());
});

test('a failure without a connection says so until there is one again, and for long enough to be read', async () => {
  const report = (isConnected: boolean) =>
    act(async () => {
      for (const [listener] of jest.mocked(NetInfo.addEventListener).mock.calls)
        listener({isConnected} as NetInfoState);
    });
  const reason = () => screen.queryByText(/localErrors.offline/);
  const ask = () => act(async () => showFailure(new NoResponseError(), {defaultKey: 'payments.default'}));
  await report(false);
  await ask();
  // A device tells every new listener at once.
  await report(false);
  await report(true);
  await drawn();
  expect(reason()).toBeOnTheScreen();
  await waitFor(() => expect(reason()).toBeNull(), {timeout: 4000});
  await ask();
  expect(reason()).toBeNull();
});
