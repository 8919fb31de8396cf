/*
 * Draws three figures, the middle one larger, as a square icon. Shapes use a 100-unit view box
 * that scales to `width`, and inherit `fill` from the `Svg`.
 */
import Svg, {Circle, Path} from 'react-native-svg';

export const GroupIcon = ({width, fill}: {width: number; fill: string}) => (
  <Svg width={width} height={width} viewBox="0 0 100 100" fill={fill}>
    <Circle cx={22} cy={37} r={9} />
    <Path d="M4 68c0-11 8-19 18-19 4 0 7 1 10 3-5 4-8 10-9 18H6c-1 0-2-1-2-2z" />
    <Circle cx={78} cy={37} r={9} />
    <Path d="M96 68c0-11-8-19-18-19-4 0-7 1-10 3 5 4 8 10 9 18h17c1 0 2-1 2-2z" />
    <Circle cx={50} cy={34} r={13} />
    <Path d="M27 77c0-14 10-26 23-26s23 12 23 26c0 2-1 3-3 3H30c-2 0-3-1-3-3z" />
  </Svg>
);
