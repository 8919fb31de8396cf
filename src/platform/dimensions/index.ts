import {Dimensions, PixelRatio} from 'react-native';

/** Only a browser window is wider than the client wants to be. */
export const maximumLayoutWidth: number | undefined = undefined;

/** The part of the window that the client fills, in points. */
export function windowSize() {
  const {width, height} = Dimensions.get('window');
  return {width, height};
}

/** With the system's own bars, which some phones leave out of the window. */
export const screenHeight = () => Dimensions.get('screen').height;

export const roundToPixel = (points: number) => PixelRatio.roundToNearestPixel(points);
