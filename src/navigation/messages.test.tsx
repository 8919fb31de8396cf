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

const pushScreen = () => void navigation.push(HOME, {id: USERNAME, name: USERNAME});
const popScreen = () => void navigation.pop(USERNAME);
const openModal = () => void navigation.showModal({id: 'modal', children: [{name: USERNAME}]});
const closeModal = () => void navigation.dismissModal('modal');
const resetRoot = () => void navigation.setRoot({stack: {children: [{id: HOME, name: HOME}]}});
const openPopup = () => void navigation.showOverlay({name: POPUP});

const showScreenFailure = () => showFailure(null, {i18nKey: 'failed'});
const showPaymentFailure = () => showFailure(null, {i18nKey: 'failed', disableModalDismiss: true});
const showUnknownOutcome = () =>
  showFailure({errorCode: 'localErrors.entryStillPending'}, {i18nKey: 'failed'});
const showSuccess = () => showNagAlert({type: 'success', i18nKey: 'done'});
const showInfo = () => showNagAlert({type: 'info', i18nKey: 'info'});
const inOneStep =
  (...actions: (() => void)[]) =>
  () =>
    actions.forEach(action => action());

const waitForRender = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

beforeEach(async () => {
  for (const name of [HOME, USERNAME]) navigation.registerComponent(name, () => Page);
  navigation.registerComponent(NAG_ALERT, () => Banner);
  navigation.registerComponent(POPUP, () => Page);
  render(<NavigationRoot />);
  resetRoot();
  await waitForRender();
  await act(() => navigation.dismissAllOverlays());
});

test.each<[string, (() => void)[], string[]]>([
  ['closes when a screen is pushed', [showScreenFailure, pushScreen], []],
  ['closes when its screen closes', [pushScreen, showScreenFailure, popScreen], []],
  ['closes when a modal opens', [showScreenFailure, openModal], []],
  ['closes when its modal closes', [openModal, showScreenFailure, closeModal], []],
  ['closes when the root is replaced', [showScreenFailure, resetRoot], []],
  [
    'closes when a success banner appears, but not when an info banner does',
    [showScreenFailure, showInfo, showSuccess],
    ['info', 'done'],
  ],
  ['is replaced by the next failure', [showScreenFailure, showInfo, showScreenFailure], ['info', 'failed']],
  ['about a payment closes when clearFailure is called', [showPaymentFailure, clearFailure], []],
  ['closes when the player starts a new action on its screen', [showScreenFailure, clearPageFailure], []],
  ['stays when a popup opens', [showScreenFailure, openPopup], ['failed']],
  [
    'stays if it appears while its screen is closing',
    [pushScreen, inOneStep(showScreenFailure, popScreen)],
    ['failed'],
  ],
  [
    'stays if it appears while a modal is closing',
    [openModal, inOneStep(closeModal, showScreenFailure)],
    ['failed'],
  ],
  [
    'that appeared while its screen was closing closes when a modal opens',
    [pushScreen, inOneStep(showScreenFailure, popScreen), openModal],
    [],
  ],
  [
    'about a payment stays when the player changes screens or starts a new action',
    [openModal, showPaymentFailure, clearPageFailure, closeModal, pushScreen],
    ['failed'],
  ],
  [
    'about an unknown payment outcome stays when its modal closes',
    [openModal, showUnknownOutcome, closeModal],
    ['failed'],
  ],
])('a failure banner %s', async (_, steps, expectedTexts) => {
  for (const step of steps) {
    act(step);
    await waitForRender();
  }
  const texts = ['failed', 'info', 'done'].flatMap(text => screen.queryAllByText(text));
  expect(texts.map(({props}) => props.children).sort()).toEqual(expectedTexts.sort());
});

test('an offline error stays visible until the device is online again, and for at least two seconds', async () => {
  const setConnected = (isConnected: boolean) =>
    act(async () => {
      for (const [listener] of jest.mocked(NetInfo.addEventListener).mock.calls)
        listener({isConnected} as NetInfoState);
    });
  const findBanner = () => screen.queryByText(/localErrors.offline/);
  const failRequest = () =>
    act(async () => showFailure(new NoResponseError(), {defaultKey: 'payments.default'}));
  await setConnected(false);
  await failRequest();
  // NetInfo immediately reports the current state to each new listener.
  await setConnected(false);
  await setConnected(true);
  await waitForRender();
  expect(findBanner()).toBeOnTheScreen();
  await waitFor(() => expect(findBanner()).toBeNull(), {timeout: 4000});
  await failRequest();
  expect(findBanner()).toBeNull();
});
