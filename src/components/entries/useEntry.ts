import {useReduxSelector} from '@/store/hooks';
import {selectEntry} from '@/store/selectors';

/** The stored entry, as it stands by now. */
export const useEntry = (entryId: string) => useReduxSelector(selectEntry({entryId}));
