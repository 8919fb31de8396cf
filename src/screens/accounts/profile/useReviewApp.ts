/*
 * Requests a store rating and decides when players are asked without tapping anything.
 * `askForAppReview` checks the session, earlier play, the remote config and the waiting periods,
 * while `firstEntryAppReview` only checks that the player hasn't played before. Both end in
 * `reviewApp`, which can also be called directly and records each request in the store, where
 * `isPromptDue` looks for it.
 */
import dayjs from 'dayjs';

import {baseConfig} from '@/constants/edition';
import {ContentTypes} from '@/constants/remoteConfig';
import {storeReview} from '@/platform/storeReview';
import {useConfigService} from '@/services';
import {selectAskedForAppReview, selectHasPlayed, store, useAppDispatch, useIsSignedIn} from '@/store';
import {setAskedAppReview} from '@/store/settings';
import {isAndroid, reportError, sleep} from '@/utils';

/** Delay in milliseconds. Gives players time to see that their first entry was accepted. */
const FIRST_ENTRY_DELAY = 3000;

/** Asks players to rate the app in the store. */
export function useReviewApp() {
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  const getReviewSetting = <T>(name: string, defaultValue: T) =>
    configService.getValue(`defaults.settings.appReview.${name}`, defaultValue);

  const reviewApp = async ({inAppReview}: {inAppReview: boolean}) => {
    const {appleAppId, androidPackageName} = baseConfig;
    const storePage = isAndroid() ? ContentTypes.ANDROID_PLAY_STORE : ContentTypes.IOS_APP_STORE;
    try {
      await storeReview.request({
        appleAppId,
        androidPackageName,
        fallbackURL: configService.getUrl(storePage),
        preferInApp: inAppReview,
      });
    } catch (cause) {
      reportError(cause);
    }
    // Also runs after a failed request, so an error starts the waiting period too.
    dispatch(setAskedAppReview());
  };

  /** Prompts are due a few days after sign-up, then every few months. */
  const isPromptDue = () => {
    const state = store.getState();
    const signUpDate = state.user.events?.signUp?.timestamp;
    // Without a sign-up date this wait is skipped. With the default of 7, a sign-up on 1 March at
    // noon blocks prompts until 8 March at noon.
    if (signUpDate) {
      const firstPromptDate = dayjs(signUpDate).add(getReviewSetting('newUserRequestDelayDays', 7), 'day');
      if (dayjs().isBefore(firstPromptDate)) return false;
    }
    const lastPromptDate = selectAskedForAppReview(state);
    if (!lastPromptDate) return true;
    // With the default of 4, a prompt on 10 January makes the next one due after 10 May.
    const nextPromptDate = dayjs(lastPromptDate).add(getReviewSetting('requestIntervalMonths', 4), 'month');
    return dayjs().isAfter(nextPromptDate);
  };

  const askForAppReview = async () => {
    const hasPlayed = selectHasPlayed(store.getState());
    if (!isSignedIn || !hasPlayed) return;
    if (!getReviewSetting('inAppReviewPromptEnabled', true) || !isPromptDue()) return;
    await reviewApp({inAppReview: true});
  };

  const firstEntryAppReview = async () => {
    // Checked before the delay, so an entry recorded during the wait doesn't cancel the prompt.
    // Call this before the store counts the first entry as played.
    if (selectHasPlayed(store.getState())) return;
    await sleep(FIRST_ENTRY_DELAY);
    await reviewApp({inAppReview: true});
  };

  return {
    appStoreReviewEnabled: getReviewSetting('enabled', true),
    askForAppReview,
    reviewApp,
    firstEntryAppReview,
  };
}
