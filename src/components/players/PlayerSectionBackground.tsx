import type {ReactNode} from 'react';
import Svg, {Path, Rect} from 'react-native-svg';

import {planks, WOOD} from './planks';
import {BAND, Darkening, Shading} from './Shading';

export type BandProps = {width: number; color: string; stripeColor?: string | null};

const STRIPE_WIDTH = 8;
const stripeStart = BAND.width - STRIPE_WIDTH;

const Band = ({width, children}: {width: number; children: ReactNode}) => (
  <Svg
    width={width}
    height={Math.round((width * BAND.height) / BAND.width)}
    viewBox={`0 0 ${BAND.width} ${BAND.height}`}
    // To both ends, whatever the height was rounded to.
    preserveAspectRatio="none"
  >
    {children}
  </Svg>
);

/** A band in a team's colours. */
export const PlayerSectionBackground = ({width, color, stripeColor}: BandProps) => (
  <Band width={width}>
    <Rect {...BAND} fill={color} />
    <Shading fades />
    <Rect x={stripeStart} width={STRIPE_WIDTH} height={BAND.height} fill={stripeColor ?? color} />
  </Band>
);

const floor = planks({...BAND, rows: 10, tones: WOOD.dark});

/** College basketball is played on wood. */
export const NCAAPlayerSectionBackground = ({width, color, stripeColor}: BandProps) => (
  <Band width={width}>
    <Rect {...BAND} fill="#fff" />
    {floor.map(({d, color: tone}) => (
      <Path key={tone} d={d} fill={tone} />
    ))}
    <Darkening from={0} to={0.3} />
    <Path
      d={`M${stripeStart} 0h5a3 3 0 0 1 3 3v${BAND.height - 3}h-${STRIPE_WIDTH}z`}
      fill={stripeColor ?? color}
    />
    <Shading />
  </Band>
);
