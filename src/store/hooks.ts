import {useDispatch, useSelector} from 'react-redux';
import type {RootState} from './rootReducer';
import type {store} from './store';

/** Actions dispatched one after the other, without awaiting between them, reach the screens as one change. */
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();

/** Selectors may build their result anew on each call; the warnings about that are off for all of them. */
const options = {devModeChecks: {stabilityCheck: 'never'}} as const;

export const useReduxSelector = <Selected>(selector: (state: RootState) => Selected) =>
  useSelector(selector, options);
