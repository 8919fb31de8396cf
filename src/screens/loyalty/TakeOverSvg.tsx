import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';

const [WIDTH, HEIGHT] = [375, 320];
const COUNT = 9;

/** As many rays from the middle to beyond the edges, turned by a share of the gap between two of them. */
function rays(turn: number, breadth: number) {
  const at = (position: number) => {
    const angle = (2 * Math.PI * position) / COUNT;
    return `${(WIDTH / 2 + Math.sin(angle) * WIDTH).toFixed(1)} ${(HEIGHT / 2 - Math.cos(angle) * WIDTH).toFixed(1)}`;
  };
  return Array.from({length: COUNT}, (_, ray) => {
    const [from, to] = [ray + turn - breadth / 2, ray + turn + breadth / 2];
    return `M${WIDTH / 2} ${HEIGHT / 2}L${at(from)}L${at(to)}z`;
  }).join('');
}

const [broad, narrow] = [rays(0, 0.45), rays(0.5, 0.2)];

type Props = {width: number; height: number; fill?: string; children?: ReactNode};

/** Light that shines from behind what stands on it. */
export const TakeOverSvg = ({width, height, fill = '#001D32', children}: Props) => (
  <View style={[styles.stage, {width, height}]}>
    <Svg
      width={width}
      height={height}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="xMidYMid slice"
      style={StyleSheet.absoluteFill}
    >
      <Path d={broad} fill={fill} />
      <Path d={narrow} fill={fill} fillOpacity={0.6} />
    </Svg>
    {children}
  </View>
);

const styles = StyleSheet.create({
  stage: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
});
