import {useId} from 'react';
import {Defs, LinearGradient, Path, Rect, Stop} from 'react-native-svg';

import {productId, Products} from '@/constants/edition';

/** View box of the player backgrounds. */
export const BACKGROUND_SIZE = {width: 343, height: 85};

const SLANTED_AREA = 'M187 0h156v85h-206z';

type GradientProps = {
  /** Opacity at the left and right ends. */
  startOpacity: number;
  endOpacity: number;
  /** Where the gradient starts and ends, as fractions of the width. */
  startOffset?: number;
  endOffset?: number;
  /** SVG path of the area to darken. Defaults to the whole background. */
  area?: string;
};

/** Horizontal black gradient that darkens a player background. */
export function DarkGradient({
  startOpacity,
  endOpacity,
  startOffset = 0,
  endOffset = 1,
  area,
}: GradientProps) {
  const id = useId();
  const fill = `url(#${id})`;
  return (
    <>
      <Defs>
        <LinearGradient
          id={id}
          x1={0}
          y1={0}
          x2={BACKGROUND_SIZE.width}
          y2={0}
          gradientUnits="userSpaceOnUse"
        >
          <Stop offset={startOffset} stopColor="#000" stopOpacity={startOpacity} />
          <Stop offset={endOffset} stopColor="#000" stopOpacity={endOpacity} />
        </LinearGradient>
      </Defs>
      {area ? <Path d={area} fill={fill} /> : <Rect {...BACKGROUND_SIZE} fill={fill} />}
    </>
  );
}

const SlantedShading = ({hasGradient = false}: {hasGradient?: boolean}) => (
  <>
    <Path d={SLANTED_AREA} fill="#000" fillOpacity={0.2} />
    {hasGradient && <DarkGradient area={SLANTED_AREA} startOpacity={0} endOpacity={0.2} startOffset={0.4} />}
  </>
);

/** Darkens only the right side, because the player image is on the left. */
const RightSideShading = () => (
  <DarkGradient startOpacity={0} endOpacity={0.3} startOffset={0.3} endOffset={0.55} />
);

/** Darkens the background to keep text readable on any team color. */
export const Shading = productId === Products.zarn_dfs ? SlantedShading : RightSideShading;
