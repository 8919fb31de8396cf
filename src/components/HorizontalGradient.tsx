import {LinearGradient} from 'expo-linear-gradient';
import type {ViewProps} from 'react-native';

type Props = ViewProps & {colors: readonly string[]; locations?: readonly number[]};

/**
 * Left-to-right gradient. `locations` are the positions of the colors, from 0 to 1. By default, they are evenly spaced.
 */
export function HorizontalGradient({colors, locations, ...props}: Props) {
  // The types of `LinearGradient` require at least two colors and two locations.
  const [firstColor = 'transparent', secondColor = firstColor, ...otherColors] = colors;
  const [firstLocation = 0, secondLocation = 1, ...otherLocations] = locations ?? [];
  return (
    <LinearGradient
      {...props}
      colors={[firstColor, secondColor, ...otherColors]}
      locations={locations && [firstLocation, secondLocation, ...otherLocations]}
      start={{x: 0, y: 0}}
      end={{x: 1, y: 0}}
    />
  );
}
