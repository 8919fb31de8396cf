import {hp, scaledWidth} from '@/theme';

/** Small phones show the whole picture above the buttons too. */
export const getImageWidth = () => Math.min(scaledWidth(275), hp(37));
