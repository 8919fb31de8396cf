import {useMemo} from 'react';
import {Path} from 'react-native-svg';
import {createLetteringPath, type Lettering} from './lettering';

interface FadingWordProps extends Lettering {
  fill: string;
  /** The distances of the second and the third row from the first. */
  steps: [second: number, third: number];
  /** Moves the second and the third row to the right. */
  horizontalOffset?: number;
}

/** The background of large illustrations: three rows with the same word, from nearly opaque to nearly transparent. */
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
