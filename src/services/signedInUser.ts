import {store} from '@/store';

/** Read anew for every request, since players log out and others in. */
export const signedInUserId = () => store.getState().authentication.userId ?? '';
