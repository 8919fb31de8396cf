/*
 * Tells light colors from dark ones by the weighted sum of their channels.
 */
import {processColor, type ColorValue} from 'react-native';

export function isLight(color: ColorValue | undefined) {
  // An undefined color ends up as 0 in each channel, so it counts as dark.
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map(
    shift => (Number(processColor(color)) >> shift) & 255,
  );
  // Pure red gives 0.3 * 255 = 76.5, which is dark, and pure green gives 150.45, which is light.
  const brightness = 0.3 * red + 0.59 * green + 0.11 * blue;
  return brightness > 140;
}
