/*
 * Draws a filled triangle, pointing down by default, whose 2 by 1 view box stretches to any given
 * size.
 */
import Svg, {Path} from 'react-native-svg';

type Props = {width: number; height: number; color: string; pointsUp?: boolean};

export const Triangle = ({width, height, color, pointsUp = false}: Props) => (
  <Svg width={width} height={height} viewBox="0 0 2 1" preserveAspectRatio="none">
    <Path d={pointsUp ? 'M0 1h2l-1-1z' : 'M0 0h2l-1 1z'} fill={color} />
  </Svg>
);
