import type {ContestEntry} from '@/services/records';

/** Tiles of one kind look alike. */
export const kindOfEntry = ({type, contestRenderType}: ContestEntry) => `${type}:${contestRenderType}`;
