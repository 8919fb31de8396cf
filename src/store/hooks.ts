import {deepEqual} from 'fast-equals';
import {useDispatch, useSelector} from 'react-redux';
import type {RootState} from './rootReducer';
import type {store} from './store';

/** Actions dispatched one after the other, without awaiting between them, reach the screens as one change. */
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();

/**
 * Selectors may build their result anew on each call: what equals the last result doesn't draw its reader again, nor
 * start its effects.
 */
const options = {equalityFn: deepEqual, devModeChecks: {stabilityCheck: 'never'}} as const;

export const useReduxSelector = <Selected>(selector: (state: RootState) => Selected) =>
  useSelector(selector, options);
