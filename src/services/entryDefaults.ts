import {Product} from '@/constants/edition';
import {EntryStatus, EntryTypes} from '@/constants/schema';

const {upcoming, open, active} = EntryStatus;
const {evergreen, squad, pickEm, multiLine} = EntryTypes;

/** What counts as a live entry. */
export const liveEntryStatuses = Product.select<EntryStatus[]>({
  default: [open, active],
  sports_tessel: [upcoming, open, active],
});

/** What a player's current entries are when the client starts. */
export const availableEntryStatuses = liveEntryStatuses;

/** The kinds of entries that the edition shows. */
export const defaultEntryTypes = Product.select<EntryTypes[]>({
  default: [evergreen, squad, multiLine],
  sports_tessel: [evergreen, squad, pickEm, multiLine],
});
