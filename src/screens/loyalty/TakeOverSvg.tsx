import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';

const [WIDTH, HEIGHT] = [375, 320];
const RAY_COUNT = 9;

/**
 * Returns an SVG path for rays that extend from the center past the edges. `rotation` and `rayWidth` are fractions of
 * the angle between two rays.
 */
function createRayPath(rotation: number, rayWidth: number) {
  const getOuterPoint = (position: number) => {
    const angle = (2 * Math.PI * position) / RAY_COUNT;
    return `${(WIDTH / 2 + Math.sin(angle) * WIDTH).toFixed(1)} ${(HEIGHT / 2 - Math.cos(angle) * WIDTH).toFixed(1)}`;
  };
  return Array.from({length: RAY_COUNT}, (_, ray) => {
    const center = ray + rotation;
    const [start, end] = [getOuterPoint(center - rayWidth / 2), getOuterPoint(center + rayWidth / 2)];
    return `M${WIDTH / 2} ${HEIGHT / 2}L${start}L${end}z`;
  }).join('');
}

const wideRays = createRayPath(0, 0.45);
const narrowRays = createRayPath(0.5, 0.2);

type Props = {width: number; height: number; fill?: string; children?: ReactNode};

/** Renders rays of light behind its children. */
export const TakeOverSvg = ({width, height, fill = '#001D32', children}: Props) => (
  <View style={[styles.container, {width, height}]}>
    <Svg
      width={width}
      height={height}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="xMidYMid slice"
      style={StyleSheet.absoluteFill}
    >
      <Path d={wideRays} fill={fill} />
      <Path d={narrowRays} fill={fill} fillOpacity={0.6} />
    </Svg>
    {children}
  </View>
);

const styles = StyleSheet.create({
  container: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
});
