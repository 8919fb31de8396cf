/*
 * Reads one entry by its ID from the Redux store.
 */
import {useReduxSelector} from '@/store/hooks';
import {selectEntry} from '@/store/selectors';

export const useEntry = (entryId: string) => useReduxSelector(selectEntry({entryId}));
