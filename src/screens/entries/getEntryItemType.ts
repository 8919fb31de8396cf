import type {ContestEntry} from '@/services/records';

/** Tiles of one kind look alike. */
export const getEntryItemType = ({type, contestRenderType}: ContestEntry) => `${type}:${contestRenderType}`;
