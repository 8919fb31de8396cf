/*
 * Checks when failure banners close and when they stay open, using a rendered navigation root with
 * stub screens. Each table row lists steps, which run in order before the remaining banner texts
 * are compared. The last test instead simulates connection changes through the mocked NetInfo
 * listeners.
 */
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
/**
 * Renders the bare translation key, so a banner can be found by searching for that text.
 */
const Banner = ({i18nKey}: {i18nKey: string}) => <Text>{i18nKey}</Text>;

const pushScreen = () => void navigation.push(HOME, {id: USERNAME, name: USERNAME});
const popScreen = () => void navigation.pop(USERNAME);
const openModal = () => void navigation.showModal({id: 'modal', children: [{name: USERNAME}]});
const closeModal = () => void navigation.dismissModal('modal');
const resetRoot = () => void navigation.setRoot({stack: {children: [{id: HOME, name: HOME}]}});
const openPopup = () => void navigation.showOverlay({name: POPUP});

const showScreenFailure = () => showFailure(null, {i18nKey: 'failed'});
/**
 * `disableModalDismiss` means the failure isn't tied to its screen, so only a direct
 * `clearFailure` or a replacement closes it.
 */
const showPaymentFailure = () => showFailure(null, {i18nKey: 'failed', disableModalDismiss: true});
/**
 * Doesn't set `disableModalDismiss`, so the error code alone has to keep this banner open.
 */
const showUnknownOutcome = () =>
  showFailure({errorCode: 'localErrors.entryStillPending'}, {i18nKey: 'failed'});
const showSuccess = () => showNagAlert({type: 'success', i18nKey: 'done'});
const showInfo = () => showNagAlert({type: 'info', i18nKey: 'info'});
/**
 * Runs several actions in one step with no wait between them, so that a banner can appear while a
 * screen or modal is still closing.
 */
const runTogether =
  (...actions: (() => void)[]) =>
  () =>
    actions.forEach(action => action());

/**
 * `showFailure` subscribes to screen changes only after pending navigation has finished. Without
 * this pause, the next step could run before those listeners exist.
 */
const waitForRender = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

beforeEach(async () => {
  for (const name of [HOME, USERNAME]) navigation.registerComponent(name, () => Page);
  navigation.registerComponent(NAG_ALERT, () => Banner);
  navigation.registerComponent(POPUP, () => Page);
  render(<NavigationRoot />);
  resetRoot();
  await waitForRender();
  // Banners are overlays, so any left open by the previous test are dismissed here. Otherwise they
  // would be counted in the next result.
  await act(() => navigation.dismissAllOverlays());
});

/** Runs the steps one after the other, and returns the text of each banner that is open afterward. */
async function getBannersAfter(steps: (() => void)[]) {
  for (const step of steps) {
    act(step);
    await waitForRender();
  }
  // The result follows the order of this list, not the order of appearance: showing 'info' and
  // then 'done' gives ['done', 'info']. A text that is open twice is listed twice, which would
  // reveal a failure banner that wasn't replaced.
  const banners = ['done', 'failed', 'info'].flatMap(text => screen.queryAllByText(text));
  return banners.map(({props}) => props.children);
}

test.each<[string, (() => void)[], string[]]>([
  ['a screen is pushed', [showScreenFailure, pushScreen], []],
  ['its screen closes', [pushScreen, showScreenFailure, popScreen], []],
  ['a modal opens', [showScreenFailure, openModal], []],
  ['its modal closes', [openModal, showScreenFailure, closeModal], []],
  ['the root is replaced', [showScreenFailure, resetRoot], []],
  [
    'a success banner appears, but not when an info banner does',
    [showScreenFailure, showInfo, showSuccess],
    ['done', 'info'],
  ],
  ['the next failure replaces it', [showScreenFailure, showInfo, showScreenFailure], ['failed', 'info']],
  ['clearFailure is called, even if it reports a payment', [showPaymentFailure, clearFailure], []],
  ['the player starts a new action on its screen', [showScreenFailure, clearPageFailure], []],
  [
    'a modal opens, even if it appeared while its screen was closing',
    [pushScreen, runTogether(showScreenFailure, popScreen), openModal],
    [],
  ],
])('a failure banner closes when %s', async (_, steps, remainingBanners) => {
  expect(await getBannersAfter(steps)).toEqual(remainingBanners);
});

test.each<[string, (() => void)[]]>([
  ['a popup opens', [showScreenFailure, openPopup]],
  ['it appears while its screen is closing', [pushScreen, runTogether(showScreenFailure, popScreen)]],
  ['it appears while a modal is closing', [openModal, runTogether(closeModal, showScreenFailure)]],
  [
    'it reports a payment and the player changes screens or starts a new action',
    [openModal, showPaymentFailure, clearPageFailure, closeModal, pushScreen],
  ],
  ['it reports an unknown payment outcome and its modal closes', [openModal, showUnknownOutcome, closeModal]],
])('a failure banner stays open if %s', async (_, steps) => {
  expect(await getBannersAfter(steps)).toEqual(['failed']);
});

test('an offline error stays visible until the device is online again, and for at least two seconds', async () => {
  const setConnected = (isConnected: boolean) =>
    act(async () => {
      // The mock records each listener ever added, so this also calls those that have since
      // unsubscribed.
      for (const [listener] of jest.mocked(NetInfo.addEventListener).mock.calls)
        listener({isConnected} as NetInfoState);
    });
  const findBanner = () => screen.queryByText(/localErrors.offline/);
  const failRequest = () =>
    act(async () => showFailure(new NoResponseError(), {defaultKey: 'payments.default'}));
  // The device must be offline before the request fails, because only then does `showFailure`
  // choose the offline message and wait for the connection.
  await setConnected(false);
  await failRequest();
  // NetInfo immediately reports the current state to each new listener.
  await setConnected(false);
  // The connection returns almost at once, so after the 20 ms pause the banner must still be
  // there. It closes when its two seconds are over, and the 4000 ms limit leaves room for that.
  await setConnected(true);
  await waitForRender();
  expect(findBanner()).toBeOnTheScreen();
  await waitFor(() => expect(findBanner()).toBeNull(), {timeout: 4000});
  // The same error while online keeps its usual message, so no offline banner may appear.
  await failRequest();
  expect(findBanner()).toBeNull();
});
