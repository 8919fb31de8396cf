import {LinearGradient} from 'expo-linear-gradient';
import type {ViewProps} from 'react-native';

type Props = ViewProps & {colors: readonly string[]; locations?: readonly number[]};

/** Runs from left to right; colours without locations are spread evenly. */
export function HorizontalGradient({colors, locations, ...props}: Props) {
  const [first = 'transparent', second = first, ...others] = colors;
  const [start = 0, next = 1, ...further] = locations ?? [];
  return (
    <LinearGradient
      {...props}
      colors={[first, second, ...others]}
      locations={locations && [start, next, ...further]}
      start={{x: 0, y: 0}}
      end={{x: 1, y: 0}}
    />
  );
}
