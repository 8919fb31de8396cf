import {selectUserId} from './selectors';
import {store} from './store';

/** To be read anew for every request and again for its reply, since players log out and others in. */
export const signedInUserId = () => selectUserId(store.getState());
