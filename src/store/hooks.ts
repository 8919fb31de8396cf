import {deepEqual} from 'fast-equals';
import {useDispatch, useSelector} from 'react-redux';
import type {RootState} from './rootReducer';
import type {store} from './store';

/** Returns the store's `dispatch` function. Actions that are dispatched synchronously cause only one re-render. */
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();

const options = {equalityFn: deepEqual, devModeChecks: {stabilityCheck: 'never'}} as const;

/**
 * Returns the selected value, and re-renders the component when it changes. Values are compared deeply, so selectors
 * can return a new object on each call.
 */
export const useReduxSelector = <Selected>(selector: (state: RootState) => Selected) =>
  useSelector(selector, options);
