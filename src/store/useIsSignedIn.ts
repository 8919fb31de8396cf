import {useReduxSelector} from './hooks';
import {selectAccessToken} from './selectors';

/** Follows log-in and log-out at once. */
export const useIsSignedIn = () => Boolean(useReduxSelector(selectAccessToken));
