import {hp, scaledWidth} from '@/theme';

/** Returns the width of the image on location screens. On small phones, the whole image must fit above the buttons. */
export const getImageWidth = () => Math.min(scaledWidth(275), hp(37));
