import {useSyncExternalStore} from 'react';

import {appState} from '../appState';

const minutesFromUTC = () => new Date().getTimezoneOffset();

/**
 * Players come back to the client in another time zone. Draws the caller anew then, as all times do with it: for where
 * drawing begins, and for whatever with a time in it is drawn again only when its props change.
 */
export const useTimeZone = () => useSyncExternalStore(appState.onChange, minutesFromUTC, minutesFromUTC);
