import {Dimensions, PixelRatio} from 'react-native';

/** A wider window shows the client as a phone-sized column: sizes that grew with it would fill the screen. */
export const maximumLayoutWidth: number | undefined = 480;

/** The part of the window that the client fills, in points. */
export function windowSize() {
  const {width, height} = Dimensions.get('window');
  return {width: Math.min(width, maximumLayoutWidth ?? width), height};
}

/** With the system's own bars, which some phones leave out of the window. */
export const screenHeight = () => Dimensions.get('screen').height;

export const roundToPixel = (points: number) => PixelRatio.roundToNearestPixel(points);
