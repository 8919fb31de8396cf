import dayjs from 'dayjs';

import {baseConfig} from '@/constants/edition';
import {ContentTypes} from '@/constants/remoteConfig';
import {storeReview} from '@/platform/storeReview';
import {useConfigService} from '@/services';
import {selectAskedForAppReview, selectHasPlayed, store, useAppDispatch, useIsSignedIn} from '@/store';
import {setAskedAppReview} from '@/store/settings';
import {isAndroid, recordFailure, sleep} from '@/utils';

/** Time to see that the first entry went through. */
const FIRST_ENTRY_DELAY = 3000;

/** Asks players to rate the client, at moments when they are likely to enjoy it. */
export function useReviewApp() {
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  const setting = <T>(name: string, defaultValue: T) =>
    configService.getValue(`defaults.settings.appReview.${name}`, defaultValue);

  const reviewApp = async ({inAppReview}: {inAppReview: boolean}) => {
    const {appleAppId, androidPackageName} = baseConfig;
    const page = isAndroid() ? ContentTypes.ANDROID_PLAY_STORE : ContentTypes.IOS_APP_STORE;
    try {
      await storeReview.request({
        appleAppId,
        androidPackageName,
        fallbackURL: configService.getUrl(page),
        preferInApp: inAppReview,
      });
    } catch (cause) {
      recordFailure(cause);
    }
    dispatch(setAskedAppReview());
  };

  /** Newcomers first get to know the client; later, months lie between two questions. */
  const isDue = () => {
    const state = store.getState();
    const signedUp = state.user.events?.signUp?.timestamp;
    if (signedUp && dayjs().isBefore(dayjs(signedUp).add(setting('newUserRequestDelayDays', 7), 'day'))) {
      return false;
    }
    const lastAsked = selectAskedForAppReview(state);
    return !lastAsked || dayjs().isAfter(dayjs(lastAsked).add(setting('requestIntervalMonths', 4), 'month'));
  };

  const askForAppReview = async () => {
    const hasPlayed = selectHasPlayed(store.getState());
    if (isSignedIn && hasPlayed && setting('inAppReviewPromptEnabled', true) && isDue()) {
      await reviewApp({inAppReview: true});
    }
  };

  const firstEntryAppReview = async () => {
    if (selectHasPlayed(store.getState())) return;
    await sleep(FIRST_ENTRY_DELAY);
    await reviewApp({inAppReview: true});
  };

  return {
    appStoreReviewEnabled: setting('enabled', true),
    askForAppReview,
    reviewApp,
    firstEntryAppReview,
  };
}
