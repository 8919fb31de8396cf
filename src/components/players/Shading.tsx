import {useId} from 'react';
import {Defs, LinearGradient, Path, Rect, Stop} from 'react-native-svg';

import {productId, Products} from '@/constants/edition';

/** The bands are drawn in this frame and scaled to the width that they are given. */
export const BAND_SIZE = {width: 343, height: 85};

const SLANT = 'M187 0h156v85h-206z';

/** Darkens a band from one end to the other. */
export function DarkGradient({
  from,
  to,
  start = 0,
  end = 1,
  d,
}: {
  from: number;
  to: number;
  start?: number;
  end?: number;
  d?: string;
}) {
  const id = useId();
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1={0} y1={0} x2={BAND_SIZE.width} y2={0} gradientUnits="userSpaceOnUse">
          <Stop offset={start} stopColor="#000" stopOpacity={from} />
          <Stop offset={end} stopColor="#000" stopOpacity={to} />
        </LinearGradient>
      </Defs>
      {d ? <Path d={d} fill={`url(#${id})`} /> : <Rect {...BAND_SIZE} fill={`url(#${id})`} />}
    </>
  );
}

const SlantedShade = ({fades = false}: {fades?: boolean}) => (
  <>
    <Path d={SLANT} fill="#000" fillOpacity={0.2} />
    {fades && <DarkGradient d={SLANT} from={0} to={0.2} start={0.4} />}
  </>
);

/** Leaves the player's picture at the left in full light. */
const LevelShade = () => <DarkGradient from={0} to={0.3} start={0.3} end={0.55} />;

/** What sets the text of a band off from its colours. */
export const Shading = productId === Products.zarn_dfs ? SlantedShade : LevelShade;
