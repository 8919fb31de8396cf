import {useMemo} from 'react';
import {Path} from 'react-native-svg';
import {createLetteringPath, type Lettering} from './lettering';

interface FadingWordProps extends Lettering {
  fill: string;
  /** Vertical distances of the second and third rows from the first. */
  steps: [second: number, third: number];
  /** Moves the second and third rows to the right. */
  horizontalOffset?: number;
}

/** Background of large illustrations. Repeats a word in three rows that fade out. */
export function FadingWord({
  fill,
  steps: [secondRow, thirdRow],
  horizontalOffset = 0,
  word,
  x,
  y,
  width,
  height,
  strokeWidth,
  outlineWidth,
}: FadingWordProps) {
  const path = useMemo(
    () => createLetteringPath({word, x, y, width, height, strokeWidth, outlineWidth}),
    [word, x, y, width, height, strokeWidth, outlineWidth],
  );
  return (
    <>
      <Path d={path} fill={fill} opacity={0.8} />
      <Path d={path} fill={fill} opacity={0.4} transform={`translate(${horizontalOffset} ${secondRow})`} />
      <Path d={path} fill={fill} opacity={0.2} transform={`translate(${horizontalOffset} ${thirdRow})`} />
    </>
  );
}
