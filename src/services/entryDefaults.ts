import {Product} from '@/constants/edition';
import {EntryStatus, EntryTypes} from '@/constants/schema';

const {upcoming, open, active} = EntryStatus;
const {evergreen, squad, pickEm, multiLine} = EntryTypes;

export const liveEntryStatuses = Product.select<EntryStatus[]>({
  default: [open, active],
  sports_tessel: [upcoming, open, active],
});

/** Statuses of the entries that are fetched when the app starts. */
export const availableEntryStatuses = liveEntryStatuses;

/** Types of the entries that the edition displays. */
export const defaultEntryTypes = Product.select<EntryTypes[]>({
  default: [evergreen, squad, multiLine],
  sports_tessel: [evergreen, squad, pickEm, multiLine],
});
