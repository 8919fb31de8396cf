import {endSession} from './endSession';

/** Logs the player out on this device only, without a request to the backend. */
export const useLogOut = () => ({logOut: endSession});
