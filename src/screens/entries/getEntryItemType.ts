import type {ContestEntry} from '@/services/records';

/** Lets `LongList` recycle tiles with the same layout. */
export const getEntryItemType = ({type, contestRenderType}: ContestEntry) => `${type}:${contestRenderType}`;
