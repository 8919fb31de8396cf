import {memo} from 'react';
import Svg, {G, Path, Text} from 'react-native-svg';

import {FONT_WEIGHTS, FONTS, scaledWidth} from '@/theme';
import {convertHexToRGBA} from '@/utils';

import type {Slice} from './makeWheel';

const labelFont = {
  textAnchor: 'middle',
  fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
  fontWeight: FONT_WEIGHTS.BOLD,
} as const;

const LOSING_SLICE_OPACITY = 0.5;

type Props = {
  slices: Slice[];
  radius: number;
  /** Width of the SVG's `viewBox`. `radius` uses the same unit. */
  width: number;
  /** Width on the screen. */
  size: number;
  fontSize: number;
  /** Index of the slice to highlight after the wheel has stopped. */
  winner?: number;
};

export const WheelFace = memo(function Face({slices, radius, width, size, fontSize, winner}: Props) {
  // Renders the winner last so that its outline covers the neighboring slices.
  const sortedSlices = [...slices].sort(
    (a, b) => Number(a.arc.index === winner) - Number(b.arc.index === winner),
  );
  return (
    <Svg width={size} height={size} viewBox={[-width / 2, -width / 2, width, width].join(' ')}>
      {sortedSlices.map(slice => {
        const {arc, path, color, textColor} = slice;
        const isWinner = arc.index === winner;
        const isLosing = winner !== undefined && !isWinner;
        return (
          <G key={arc.index}>
            <Path
              d={path}
              fill={isLosing ? convertHexToRGBA(color, LOSING_SLICE_OPACITY) : color}
              stroke={isWinner ? textColor : undefined}
              strokeWidth={scaledWidth(2)}
              strokeLinejoin="round"
            />
            <Label
              slice={slice}
              radius={radius}
              fontSize={fontSize}
              fill={isLosing ? convertHexToRGBA(textColor, LOSING_SLICE_OPACITY) : textColor}
            />
          </G>
        );
      })}
    </Svg>
  );
});

type LabelProps = {slice: Slice; radius: number; fontSize: number; fill: string};

/** Renders a horizontal label along the rim, or a vertical label from the rim toward the center. */
function Label({slice, radius, fontSize, fill}: LabelProps) {
  const {text, textOrientation, rotation, sliceFontSize, centroid} = slice;
  const textProps = {...labelFont, x: centroid.x, fontSize: sliceFontSize, fill};
  const transform = `rotate(${rotation} ${centroid.x} ${centroid.y})`;
  if (textOrientation === 'horizontal') {
    return (
      <Text {...textProps} y={centroid.y - 0.4 * radius + sliceFontSize} transform={transform}>
        {text}
      </Text>
    );
  }

  let y = centroid.y - 0.45 * radius;
  return (
    <G transform={transform}>
      {[...text].map((character, index) => {
        y += character === '.' ? sliceFontSize / 2 : sliceFontSize - 0.1 * fontSize;
        return (
          <Text key={index} {...textProps} y={y}>
            {character}
          </Text>
        );
      })}
    </G>
  );
}
