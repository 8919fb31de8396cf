import dayjs from 'dayjs';
import {useRef} from 'react';

import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {firstTab, openWhenIdle} from '@/navigation';
import {useConfigService} from '@/services';
import {
  selectHasDeposited,
  selectLastAskedToDeposit,
  selectShownMultiLineFtue,
  createPlayerGuard,
  store,
  useAppDispatch,
  useIsSignedIn,
  useReduxSelector,
} from '@/store';
import {setAskedDeposit} from '@/store/settings';
import {prefetchImage} from '@/utils';

/** Invites players who have never deposited, and by now know the game, every few days. */
export function useDepositCallToAction() {
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();
  const hasDeposited = useReduxSelector(selectHasDeposited);
  const lastAsked = useReduxSelector(selectLastAskedToDeposit);
  const knowsTheGame = Boolean(useReduxSelector(selectShownMultiLineFtue));
  const wasOpened = useRef(false);

  const picture = configService.getValue<string>('defaults.callsToAction.depositCtaImage');
  const days = configService.getValue('defaults.settings.depositCtaInterval', 3);
  const isTime = !lastAsked || dayjs().diff(lastAsked, 'hour') >= days * 24;
  const shouldShowDepositCTA =
    isSignedIn && Boolean(picture) && hasDeposited === false && knowsTheGame && isTime;

  const showDepositCTAModal = async () => {
    if (!shouldShowDepositCTA) return;
    // A picture that can't be had puts the question off as well.
    dispatch(setAskedDeposit());
    if (wasOpened.current) return;
    const player = createPlayerGuard();
    const {uri, cached} = await prefetchImage(`${configService.getUrl(ContentTypes.MEDIA)}${picture}`);
    if (!cached || wasOpened.current) return;
    wasOpened.current = true;
    const isMeant = () => player.isSignedIn() && selectHasDeposited(store.getState()) === false;
    const page = {screen: NAVIGATION_SCREENS.WALLET.DEPOSIT_CTA, inputs: {imageUri: uri}};
    await openWhenIdle(page, {screenId: firstTab, isStillRelevant: isMeant});
  };

  return {shouldShowDepositCTA, showDepositCTAModal};
}
