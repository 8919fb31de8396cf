import type {Haptics} from './index';

/** Browsers have no touch feedback of this kind. */
export const sdk: Haptics = {play() {}};
