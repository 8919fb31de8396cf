import type {ContestEntry} from '@/services/records';

/** Lets `LongList` reuse the views of tiles with the same layout. */
export const getEntryItemType = ({type, contestRenderType}: ContestEntry) => `${type}:${contestRenderType}`;
