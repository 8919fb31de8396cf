import {memo} from 'react';
import Svg, {G, Path, Text} from 'react-native-svg';

import {FONT_WEIGHTS, FONTS, scaledWidth} from '@/theme';
import {convertHexToRGBA} from '@/utils';

import type {Slice} from './makeWheel';

const lettering = {
  textAnchor: 'middle',
  fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
  fontWeight: FONT_WEIGHTS.BOLD,
} as const;

const LOSING = 0.5;

type Props = {
  slices: Slice[];
  radius: number;
  /** Of the wheel's own units. */
  width: number;
  /** On the screen. */
  size: number;
  fontSize: number;
  /** Stands out from the others once the wheel has stopped. */
  winner?: number;
};

/** The slices with their labels. */
export const WheelFace = memo(function Face({slices, radius, width, size, fontSize, winner}: Props) {
  // Drawn last, so that its outline lies over its neighbours.
  const order = [...slices].sort((a, b) => Number(a.arc.index === winner) - Number(b.arc.index === winner));
  return (
    <Svg width={size} height={size} viewBox={[-width / 2, -width / 2, width, width].join(' ')}>
      {order.map(slice => {
        const {arc, path, color, textColor} = slice;
        const isWinner = arc.index === winner;
        const paint = (hex: string) =>
          winner === undefined || isWinner ? hex : convertHexToRGBA(hex, LOSING);
        return (
          <G key={arc.index}>
            <Path
              d={path}
              fill={paint(color)}
              stroke={isWinner ? textColor : undefined}
              strokeWidth={scaledWidth(2)}
              strokeLinejoin="round"
            />
            <Label slice={slice} radius={radius} fontSize={fontSize} fill={paint(textColor)} />
          </G>
        );
      })}
    </Svg>
  );
});

type LabelProps = {slice: Slice; radius: number; fontSize: number; fill: string};

/** Runs along the rim, or in a narrow slice down towards the hub. */
function Label({slice, radius, fontSize, fill}: LabelProps) {
  const {text, textOrientation, rotation, sliceFontSize, centroid} = slice;
  const look = {...lettering, x: centroid.x, fontSize: sliceFontSize, fill};
  const upright = `rotate(${rotation} ${centroid.x} ${centroid.y})`;
  if (textOrientation === 'horizontal') {
    return (
      <Text {...look} y={centroid.y - 0.4 * radius + sliceFontSize} transform={upright}>
        {text}
      </Text>
    );
  }
  let y = centroid.y - 0.45 * radius;
  return (
    <G transform={upright}>
      {[...text].map((character, index) => {
        y += character === '.' ? sliceFontSize / 2 : sliceFontSize - 0.1 * fontSize;
        return (
          <Text key={index} {...look} y={y}>
            {character}
          </Text>
        );
      })}
    </G>
  );
}
