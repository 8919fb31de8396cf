import {roundToPixel, getAppSize} from '@/platform/dimensions';

const DESIGN_WIDTH = 375;

/** That percentage of the window's width. */
export const wp = (percentage: number) => roundToPixel((getAppSize().width * percentage) / 100);

/** That percentage of the window's height. */
export const hp = (percentage: number) => roundToPixel((getAppSize().height * percentage) / 100);

/** A size of the design, scaled to this screen. */
export const scaledWidth = (size: number, designWidth = DESIGN_WIDTH) => wp((size / designWidth) * 100);
