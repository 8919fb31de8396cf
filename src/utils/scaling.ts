import {roundToPixel, getAppSize} from '@/platform/dimensions';

const DESIGN_WIDTH = 375;

/** Converts a percentage of the app's width to points. */
export const wp = (percentage: number) => roundToPixel((getAppSize().width * percentage) / 100);

/** Converts a percentage of the app's height to points. */
export const hp = (percentage: number) => roundToPixel((getAppSize().height * percentage) / 100);

/** Scales a length from the design to the app's width. */
export const scaledWidth = (size: number, designWidth = DESIGN_WIDTH) => wp((size / designWidth) * 100);
