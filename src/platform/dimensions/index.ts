import {Dimensions, PixelRatio, useWindowDimensions} from 'react-native';

/** A wider window shows the client as a phone-sized column: sizes that grew with it would fill the screen. */
export const maximumLayoutWidth = 480;

/** The part of the window that the client fills, in points. */
export function windowSize() {
  const {width, height} = Dimensions.get('window');
  return {width: Math.min(width, maximumLayoutWidth), height};
}

/** Phones are folded and unfolded, tablets turned and windows drawn larger while the client runs. */
export const onWindowChange = (listener: () => void) => void Dimensions.addEventListener('change', listener);

/**
 * Draws the caller anew when the window changes, as all sizes do with it. For where drawing begins, and for whatever is
 * drawn again only when its props change.
 */
export const useFreshSizes = useWindowDimensions;

/** With the system's own bars, which some phones leave out of the window. */
export const screenSize = () => Dimensions.get('screen');

export const roundToPixel = (points: number) => PixelRatio.roundToNearestPixel(points);
