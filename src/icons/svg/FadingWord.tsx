import {useMemo} from 'react';
import {Path} from 'react-native-svg';
import {createLetteringPath, type Lettering} from './lettering';

interface FadingWordProps extends Lettering {
  fill: string;
  /** How far the second and the third row stand below the first, and to its right. */
  steps: [second: number, third: number];
  shift?: number;
}

/** The backdrop that the large pictures share: one word, three times, fading from the top down. */
export function FadingWord({
  fill,
  steps: [second, third],
  shift = 0,
  word,
  x,
  y,
  width,
  height,
  stroke,
  band,
}: FadingWordProps) {
  const lettering = useMemo(
    () => createLetteringPath({word, x, y, width, height, stroke, band}),
    [word, x, y, width, height, stroke, band],
  );
  return (
    <>
      <Path d={lettering} fill={fill} opacity={0.8} />
      <Path d={lettering} fill={fill} opacity={0.4} transform={`translate(${shift} ${second})`} />
      <Path d={lettering} fill={fill} opacity={0.2} transform={`translate(${shift} ${third})`} />
    </>
  );
}
