/*
 * Draws the static metallic ring behind the wheel as two concentric discs, each filled with its
 * own linear gradient. The gradients are described in CSS terms, as an angle and stops, and
 * converted to SVG endpoints during rendering.
 */
import {useId} from 'react';
import Svg, {Circle, Defs, LinearGradient, Stop} from 'react-native-svg';

import {scaledWidth} from '@/theme';

type Gradient = {
  /** Direction in degrees, clockwise from the top. */
  angle: number;
  /**
   * Offsets are fractions from 0 to 1 along the gradient line. They also serve as React keys, so
   * they must be unique within a gradient.
   */
  stops: [offset: number, color: string][];
};

const outerGradient: Gradient = {
  angle: 138.53,
  stops: [
    [0.0931, '#585858'],
    [0.2374, '#050505'],
    [0.5184, '#686868'],
    [0.8608, '#171717'],
    [0.9263, '#6F6F6F'],
  ],
};
const innerGradient: Gradient = {
  angle: 151.32,
  stops: [
    [0.1223, '#000000'],
    [0.3116, '#606060'],
    [0.517, '#000000'],
    [0.6983, '#4D4D4D'],
    [0.8956, '#000000'],
  ],
};

/** Converts the angle of a CSS `linear-gradient()` to the endpoints of an SVG gradient. */
function getGradientLine(angle: number) {
  const radians = (angle * Math.PI) / 180;
  const x = Math.sin(radians);
  const y = -Math.cos(radians);
  // Stretches the line so that it reaches the corners of the unit square, as in CSS. For 45
  // degrees, x is 0.707, y is -0.707 and the half length is 0.707, so the line runs from (0, 1) to
  // (1, 0).
  const halfLength = (Math.abs(x) + Math.abs(y)) / 2;
  return {
    x1: 0.5 - x * halfLength,
    y1: 0.5 - y * halfLength,
    x2: 0.5 + x * halfLength,
    y2: 0.5 + y * halfLength,
  };
}

export function WheelRim({size}: {size: number}) {
  // Gradients are referenced by id, so the prefix keeps several mounted rims from sharing ids.
  const id = useId();
  const radius = size / 2;
  // The order matters: the inner disc is painted over the outer one, which leaves a visible ring
  // `scaledWidth(5)` wide.
  const discs = [
    {gradientId: `${id}outer`, gradient: outerGradient, radius},
    {gradientId: `${id}inner`, gradient: innerGradient, radius: radius - scaledWidth(5)},
  ];
  return (
    <Svg width={size} height={size}>
      <Defs>
        {discs.map(({gradientId, gradient}) => (
          <LinearGradient key={gradientId} id={gradientId} {...getGradientLine(gradient.angle)}>
            {gradient.stops.map(([offset, color]) => (
              <Stop key={offset} offset={offset} stopColor={color} />
            ))}
          </LinearGradient>
        ))}
      </Defs>
      {discs.map(disc => (
        <Circle
          key={disc.gradientId}
          cx={radius}
          cy={radius}
          r={disc.radius}
          fill={`url(#${disc.gradientId})`}
        />
      ))}
    </Svg>
  );
}
