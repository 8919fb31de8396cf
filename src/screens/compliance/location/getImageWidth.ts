import {hp, scaledWidth} from '@/theme';

/** Limits the image to 37% of the screen height so that it fits above the buttons on small phones. */
export const getImageWidth = () => Math.min(scaledWidth(275), hp(37));
