import Svg, {Path} from 'react-native-svg';

/** Points down. */
export const Triangle = ({width, height, color}: {width: number; height: number; color: string}) => (
  <Svg width={width} height={height} viewBox="0 0 2 1" preserveAspectRatio="none">
    <Path d="M0 0h2l-1 1z" fill={color} />
  </Svg>
);
