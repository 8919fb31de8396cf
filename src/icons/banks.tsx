/*
 * Draws bank logos in fixed brand colours. Callers give a height, but getSvgDimensions works from
 * a width, so each icon first converts its height with its own ratio.
 */
import Svg, {Path} from 'react-native-svg';

import {getSvgDimensions} from './svg/getSvgDimensions';

interface BankIconProps {
  /** The width is calculated from the icon's aspect ratio. */
  height: number;
}

/**
 * A height of 46 becomes a width of 46 * 21 / 23 = 42, which the 21 by 23 box turns back into a
 * height of 46.
 */
export const ChaseIcon = ({height}: BankIconProps) => (
  <Svg {...getSvgDimensions((height * 21) / 23, 21, 23)} fill="none">
    <Path
      d="M7.6 1c-.3 0-.5.2-.5.5v5.6h13.1l-5.7-5.9c-.1-.1-.3-.2-.4-.2zM21 8.6c0-.3-.2-.5-.5-.5h-5.2v14l5.5-6.1c.1-.1.2-.3.2-.4zM13.4 22c.3 0 .5-.2.5-.5v-5.6h-13.1l5.7 5.9c.1.1.3.2.4.2zM0 14.4c0 .3.2.5.5.5h5.2v-14l-5.5 6.1c-.1.1-.2.3-.2.4z"
      fill="#126BC5"
    />
  </Svg>
);

export const BankOfAmericaIcon = ({height}: BankIconProps) => (
  <Svg {...getSvgDimensions((height * 26) / 16, 26, 15)} fill="none">
    <Path
      d="M0 9.6l4.6 2.3c3.2-3.4 7.2-6.3 11.7-8.5l-3.3-1.3c-4.9 1.7-9.3 4.3-13 7.5zM6.3 12.8l2.8 1.4c3.3-3.6 7.4-6.8 12.1-9l-3-1.1c-4.6 2.2-8.7 5.1-11.9 8.7z"
      fill="#E31837"
    />
    <Path
      d="M14.7 1.5l1.6.6c1.9-.7 3.8-1.2 5.8-1.6l-1.2-.5c-2.1.3-4.2.8-6.2 1.5zM18 2.8l1.5.6c1.4-.5 2.8-.9 4.2-1.2l-1.3-.6c-1.5.3-3 .7-4.4 1.2zM10.7 15l2.2-.1c3-3.6 6.8-6.6 11.1-8.7l2-1-1.3-2.5c-5.6 2.5-10.4 6.9-14 12.3z"
      fill="#3073B6"
    />
  </Svg>
);

/**
 * The letters are open lines with a one-unit stroke on top of the filled red square, so their
 * weight depends on strokeWidth and not on the path.
 */
export const WellsFargoIcon = ({height}: BankIconProps) => (
  <Svg {...getSvgDimensions((height * 27) / 23, 27, 23)} fill="none">
    <Path d="M0 0h27v23h-27z" fill="#EB001B" />
    <Path
      d="M3 5l1 5 1.5-3.5 1.5 3.5 1-5M13 5h-3v5h3M10 7.5h2.5M15 5v5h2.5M19.5 5v5h2.5M26 5.5h-2v2h2v2.5h-2.5M3 18v-5h3M3 15.5h2.5M7.5 18l1.5-5h.5l1.5 5M8.2 16.2h2.2M13 18v-5h2v2.5h-2M14.3 15.5l1 2.5M20.5 13h-3v5h3v-2.5h-1M23 13h2.5v5h-2.5z"
      stroke="#FECD42"
      strokeWidth={1}
    />
  </Svg>
);
