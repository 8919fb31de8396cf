import {useId} from 'react';
import Svg, {Circle, Defs, LinearGradient, Stop} from 'react-native-svg';

import {scaledWidth} from '@/theme';

type Shine = {
  /** In degrees, clockwise from upwards. */
  angle: number;
  stops: [offset: number, color: string][];
};

const outer: Shine = {
  angle: 138.53,
  stops: [
    [0.0931, '#585858'],
    [0.2374, '#050505'],
    [0.5184, '#686868'],
    [0.8608, '#171717'],
    [0.9263, '#6F6F6F'],
  ],
};
const inner: Shine = {
  angle: 151.32,
  stops: [
    [0.1223, '#000000'],
    [0.3116, '#606060'],
    [0.517, '#000000'],
    [0.6983, '#4D4D4D'],
    [0.8956, '#000000'],
  ],
};

/** Where the gradient begins and ends on a disc's box: long enough for its corners. */
function lineOf({angle}: Shine) {
  const radians = (angle * Math.PI) / 180;
  const [x, y] = [Math.sin(radians), -Math.cos(radians)];
  const reach = (Math.abs(x) + Math.abs(y)) / 2;
  return {x1: 0.5 - x * reach, y1: 0.5 - y * reach, x2: 0.5 + x * reach, y2: 0.5 + y * reach};
}

/** The metal ring that the wheel turns in. */
export function WheelRim({size}: {size: number}) {
  const id = useId();
  const radius = size / 2;
  const discs = [
    {name: `${id}outer`, shine: outer, radius},
    {name: `${id}inner`, shine: inner, radius: radius - scaledWidth(5)},
  ];
  return (
    <Svg width={size} height={size}>
      <Defs>
        {discs.map(({name, shine}) => (
          <LinearGradient key={name} id={name} {...lineOf(shine)}>
            {shine.stops.map(([offset, color]) => (
              <Stop key={offset} offset={offset} stopColor={color} />
            ))}
          </LinearGradient>
        ))}
      </Defs>
      {discs.map(disc => (
        <Circle key={disc.name} cx={radius} cy={radius} r={disc.radius} fill={`url(#${disc.name})`} />
      ))}
    </Svg>
  );
}
