import type {ReactNode} from 'react';
import Svg, {Path, Rect} from 'react-native-svg';

import {createPlankPaths, WOOD_COLORS} from './createPlankPaths';
import {BACKGROUND_SIZE, DarkGradient, Shading} from './Shading';

type Props = {color: string; stripeColor?: string | null};

const STRIPE_WIDTH = 8;
const stripeX = BACKGROUND_SIZE.width - STRIPE_WIDTH;

/** Stretches its children to the size of the parent. Uses percentages, because `Svg` rounds absolute sizes down. */
const StretchedSvg = ({children}: {children: ReactNode}) => (
  <Svg
    width="100%"
    height="100%"
    viewBox={`0 0 ${BACKGROUND_SIZE.width} ${BACKGROUND_SIZE.height}`}
    preserveAspectRatio="none"
  >
    {children}
  </Svg>
);

/** Background in the team's color, with a stripe at the right edge. */
export const PlayerSectionBackground = ({color, stripeColor}: Props) => (
  <StretchedSvg>
    <Rect {...BACKGROUND_SIZE} fill={color} />
    <Shading hasGradient />
    <Rect x={stripeX} width={STRIPE_WIDTH} height={BACKGROUND_SIZE.height} fill={stripeColor ?? color} />
  </StretchedSvg>
);

const planks = createPlankPaths({...BACKGROUND_SIZE, rows: 10, tones: WOOD_COLORS.dark});

/** Background for college basketball players: a wooden floor, with the team's stripe at the right edge. */
export const NCAAPlayerSectionBackground = ({color, stripeColor}: Props) => (
  <StretchedSvg>
    <Rect {...BACKGROUND_SIZE} fill="#fff" />
    {planks.map(({d, color: tone}) => (
      <Path key={tone} d={d} fill={tone} />
    ))}
    <DarkGradient startOpacity={0} endOpacity={0.3} />
    <Path
      d={`M${stripeX} 0h5a3 3 0 0 1 3 3v${BACKGROUND_SIZE.height - 3}h-${STRIPE_WIDTH}z`}
      fill={stripeColor ?? color}
    />
    <Shading />
  </StretchedSvg>
);
