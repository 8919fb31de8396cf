import type {Haptics} from './index';

/** Browsers have no haptic feedback. */
export const sdk: Haptics = {play() {}};
