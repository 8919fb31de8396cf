import {Dimensions, PixelRatio, useWindowDimensions} from 'react-native';

/** In points. */
const MIN_COLUMN_WIDTH = 375;
/** Width of the widest phones, in points. In wider windows, the app is displayed in a centered column. */
const MAX_COLUMN_WIDTH = 480;
/** Height divided by width, as on the widest phones. */
const COLUMN_ASPECT_RATIO = 1.6;

/**
 * Returns the size of the app in points. In wide windows, the app stays phone-sized, because text and images scale with
 * its width.
 */
export function getAppSize() {
  const {width, height} = Dimensions.get('window');
  if (width <= MAX_COLUMN_WIDTH) return {width, height};
  const columnWidth = Math.round(height / COLUMN_ASPECT_RATIO);
  return {width: Math.min(MAX_COLUMN_WIDTH, Math.max(MIN_COLUMN_WIDTH, columnWidth)), height};
}

/** Calls the listener when the window size changes, for example when the player unfolds a phone or rotates a tablet. */
export const onWindowChange = (listener: () => void) => void Dimensions.addEventListener('change', listener);

/**
 * Re-renders the caller when the window size changes. Needed in root components and in memoized components, which don't
 * re-render with their parents.
 */
export const useRerenderOnResize = useWindowDimensions;

/** Includes the system bars, which some phones exclude from the window size. */
export const getScreenSize = () => Dimensions.get('screen');

export const roundToPixel = (points: number) => PixelRatio.roundToNearestPixel(points);
