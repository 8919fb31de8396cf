import {endSession} from './endSession';

/** Lets players log out; the backend isn't asked. */
export const useLogOut = () => ({logOut: endSession});
