import {Dimensions, PixelRatio, useWindowDimensions} from 'react-native';

const phoneWidths = {least: 375, most: 480};
/** Of the widest phones' heights to their widths. */
const phoneShape = 1.6;

/**
 * The part of the window that the client fills, in points. A window wider than a phone shows it as a column with the
 * shape of one: sizes that grew with the window would fill the screen.
 */
export function getAppSize() {
  const {width, height} = Dimensions.get('window');
  const {least, most} = phoneWidths;
  const column = Math.min(most, Math.max(least, Math.round(height / phoneShape)));
  return {width: width > most ? column : width, height};
}

/** Phones are folded and unfolded, tablets turned and windows drawn larger while the client runs. */
export const onWindowChange = (listener: () => void) => void Dimensions.addEventListener('change', listener);

/**
 * Draws the caller anew when the window changes, as all sizes do with it. For where drawing begins, and for whatever is
 * drawn again only when its props change.
 */
export const useRerenderOnResize = useWindowDimensions;

/** With the system's own bars, which some phones leave out of the window. */
export const getScreenSize = () => Dimensions.get('screen');

export const roundToPixel = (points: number) => PixelRatio.roundToNearestPixel(points);
