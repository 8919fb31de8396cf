import type {ReactNode} from 'react';
import Svg, {Path, Rect} from 'react-native-svg';

import {createPlankPaths, WOOD_COLORS} from './createPlankPaths';
import {BAND_SIZE, DarkGradient, Shading} from './Shading';

export type BandProps = {color: string; stripeColor?: string | null};

const STRIPE_WIDTH = 8;
const stripeStart = BAND_SIZE.width - STRIPE_WIDTH;

/** Fills its parent to the edge: sizes of its own would lose what stands behind their decimal point. */
const Band = ({children}: {children: ReactNode}) => (
  <Svg
    width="100%"
    height="100%"
    viewBox={`0 0 ${BAND_SIZE.width} ${BAND_SIZE.height}`}
    preserveAspectRatio="none"
  >
    {children}
  </Svg>
);

/** A band in a team's colours. */
export const PlayerSectionBackground = ({color, stripeColor}: BandProps) => (
  <Band>
    <Rect {...BAND_SIZE} fill={color} />
    <Shading fades />
    <Rect x={stripeStart} width={STRIPE_WIDTH} height={BAND_SIZE.height} fill={stripeColor ?? color} />
  </Band>
);

const floor = createPlankPaths({...BAND_SIZE, rows: 10, tones: WOOD_COLORS.dark});

/** College basketball is played on wood. */
export const NCAAPlayerSectionBackground = ({color, stripeColor}: BandProps) => (
  <Band>
    <Rect {...BAND_SIZE} fill="#fff" />
    {floor.map(({d, color: tone}) => (
      <Path key={tone} d={d} fill={tone} />
    ))}
    <DarkGradient from={0} to={0.3} />
    <Path
      d={`M${stripeStart} 0h5a3 3 0 0 1 3 3v${BAND_SIZE.height - 3}h-${STRIPE_WIDTH}z`}
      fill={stripeColor ?? color}
    />
    <Shading />
  </Band>
);
