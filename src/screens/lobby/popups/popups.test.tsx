import {act, renderHook, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {images} from '@/platform/images';
import {navigation} from '@/platform/navigation';
import {touchState} from '@/platform/navigation/touches';
import {store} from '@/store';
import {setHasDeposited, setShownMultilineFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {sleep} from '@/utils';

import {useDepositCallToAction} from './useDepositCallToAction';
import {useMarketingPopup} from './useMarketingPopup';

const backend = prepareBackend({signedInAs: 'ben'});

const prefetch = jest.spyOn(images, 'prefetch');
jest.spyOn(images, 'getSize').mockResolvedValue({width: 3, height: 2});
const showModal = jest.spyOn(navigation, 'showModal');
jest.spyOn(navigation, 'getRootScreenId').mockReturnValue('tab');
jest.spyOn(navigation, 'isOpen').mockReturnValue(true);
jest.spyOn(navigation, 'isOnTop').mockReturnValue(true);
const opened = () => showModal.mock.calls.map(([{children}]) => children[0]?.name);

const hour = 60 * 60 * 1000;

/** Who has never deposited, and knows the game. */
beforeEach(() => {
  prefetch.mockResolvedValue(true);
  showModal.mockReset().mockResolvedValue();
  store.dispatch(setHasDeposited({hasDeposited: false}));
  store.dispatch(setShownMultilineFtue());
});
afterEach(() => jest.useRealTimers());

const isDue = () => backend.runHook(useDepositCallToAction, ({shouldShowDepositCTA}) => shouldShowDepositCTA);

test('only who has certainly never deposited is invited to', async () => {
  expect(await isDue()).toBe(true);
  for (const hasDeposited of [null, '2026-12-01T10:00:00Z']) {
    act(() => void store.dispatch(setHasDeposited({hasDeposited})));
    expect(await isDue()).toBe(false);
  }
});

test('between two invitations lie whole days, also after one whose picture was missing', async () => {
  prefetch.mockResolvedValue(false);
  await backend.runHook(useDepositCallToAction, ({showDepositCTAModal}) => showDepositCTAModal());
  expect(opened()).toEqual([]);

  const asked = Date.now();
  const dueAfter = async (hours: number) => {
    jest.useFakeTimers({now: asked + hours * hour, advanceTimers: true});
    return isDue();
  };
  expect([await dueAfter(71), await dueAfter(73)]).toEqual([false, true]);
});

test('who deposits before the invitation can open never sees it', async () => {
  touchState.isTouching = true;
  const invitation = backend.runHook(useDepositCallToAction, ({showDepositCTAModal}) =>
    showDepositCTAModal(),
  );
  await sleep(300);
  store.dispatch(setHasDeposited({hasDeposited: '2026-12-01T10:00:00Z'}));
  touchState.isTouching = false;
  await invitation;
  expect(opened()).toEqual([]);
});

test('the lobby falls back to the invitation, the level bar to nothing', async () => {
  await backend.runHook(
    () => useMarketingPopup({popupTypes: ['levelTakeover']}),
    ({fetchPopup}) => fetchPopup(),
  );
  expect(opened()).toEqual([]);
  renderHook(() => useMarketingPopup(), {wrapper});
  await waitFor(() => expect(opened()).toEqual([NAVIGATION_SCREENS.WALLET.DEPOSIT_CTA]));
  expect(backend.getRequestBodies('POST', '/api/v1/communication/popups/next')).toEqual([
    expect.objectContaining({popupTypes: ['levelTakeover']}),
    expect.not.objectContaining({popupTypes: expect.anything()}),
  ]);
});
