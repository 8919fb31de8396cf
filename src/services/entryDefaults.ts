import {Product} from '@/constants/edition';
import {EntryStatus, EntryTypes} from '@/constants/schema';

const {pending, reserved, upcoming, open, active} = EntryStatus;
const {evergreen, squad, pickEm, multiLine} = EntryTypes;

export const liveEntryStatuses = Product.select<EntryStatus[]>({
  default: [open, active],
  sports_tessel: [upcoming, open, active],
});

/** Statuses of entries that the server hasn't accepted or rejected yet. */
export const pendingEntryStatuses: EntryStatus[] = [pending, reserved];

/** Statuses of entries that the app fetches at startup. */
export const availableEntryStatuses = liveEntryStatuses;

/** Entry types that this edition displays. */
export const defaultEntryTypes = Product.select<EntryTypes[]>({
  default: [evergreen, squad, multiLine],
  sports_tessel: [evergreen, squad, pickEm, multiLine],
});
