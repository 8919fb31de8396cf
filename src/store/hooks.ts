import {deepEqual} from 'fast-equals';
import {useDispatch, useSelector} from 'react-redux';
import type {RootState} from './rootReducer';
import type {store} from './store';

export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();

const options = {equalityFn: deepEqual, devModeChecks: {stabilityCheck: 'never'}} as const;

/** Like `useSelector`, but compares deeply so that selectors can return a new object on each call. */
export const useReduxSelector = <Selected>(selector: (state: RootState) => Selected) =>
  useSelector(selector, options);
