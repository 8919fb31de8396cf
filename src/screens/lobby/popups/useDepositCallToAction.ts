import dayjs from 'dayjs';
import {useRef} from 'react';

import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {firstTabId, openWhenIdle} from '@/navigation';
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

/** Invites players to make their first deposit after they have seen the tutorial. Asks at most once every few days. */
export function useDepositCallToAction() {
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();
  const hasDeposited = useReduxSelector(selectHasDeposited);
  const lastAsked = useReduxSelector(selectLastAskedToDeposit);
  const hasSeenTutorial = Boolean(useReduxSelector(selectShownMultiLineFtue));
  const wasModalShown = useRef(false);

  const imagePath = configService.getValue<string>('defaults.callsToAction.depositCtaImage');
  const intervalInDays = configService.getValue('defaults.settings.depositCtaInterval', 3);
  const isIntervalOver = !lastAsked || dayjs().diff(lastAsked, 'hour') >= intervalInDays * 24;
  // `hasDeposited` is `null` while loading, and a date if the player has deposited before.
  const needsFirstDeposit = isSignedIn && hasDeposited === false;
  const shouldShowDepositCTA = needsFirstDeposit && hasSeenTutorial && isIntervalOver && Boolean(imagePath);

  const showDepositCTAModal = async () => {
    if (!shouldShowDepositCTA) return;
    // Restart the interval even if the image fails to load.
    dispatch(setAskedDeposit());
    if (wasModalShown.current) return;
    const player = createPlayerGuard();
    const {uri, cached} = await prefetchImage(`${configService.getUrl(ContentTypes.MEDIA)}${imagePath}`);
    if (!cached || wasModalShown.current) return;
    wasModalShown.current = true;
    await openWhenIdle(
      {screen: NAVIGATION_SCREENS.WALLET.DEPOSIT_CTA, inputs: {imageUri: uri}},
      {
        screenId: firstTabId,
        isStillRelevant: () => player.isSignedIn() && selectHasDeposited(store.getState()) === false,
      },
    );
  };

  return {shouldShowDepositCTA, showDepositCTAModal};
}
