/*
 * Draws bank logos as vector graphics that scale with the height they're given. Each mark works
 * out its own width, and `frame` maps that size to the coordinate box in which its paths are
 * drawn.
 */
import Svg, {Path, Rect} from 'react-native-svg';

type MarkProps = {height: number};

const frame = (height: number, width: number, box: [width: number, height: number]) => ({
  height,
  width,
  viewBox: `0 0 ${box.join(' ')}`,
});

/**
 * The width follows the box's proportions, so a height of 23 gives a width of 21.
 */
export const ChaseIcon = ({height}: MarkProps) => (
  <Svg {...frame(height, (height * 21) / 23, [21, 23])}>
    <Path
      d="M7.7 1h6.3l7 7h-13.3zM21 8.7v6.3l-7 7v-13.3zM13.3 22h-6.3l-7-7h13.3zM0 14.3v-6.3l7-7v13.3z"
      fill="#126BC5"
    />
  </Svg>
);

export const BankOfAmericaIcon = ({height}: MarkProps) => (
  <Svg {...frame(height, (height * 26) / 16, [26, 15])}>
    <Path d="M8 0h7l-2 2.4h-7zM5.4 3.2h7l-2 2.4h-7zM2.8 6.4h7l-2 2.4h-7z" fill="#3073B6" />
    <Path
      d="M16 0h10l-2 2.4h-10zM13.4 3.2h10l-2 2.4h-10zM10.8 6.4h10l-2 2.4h-10zM2 9.6h16.2l-2 2.4h-16.2zM0 12.8h15.6l-1.8 2.2h-13.8z"
      fill="#E31837"
    />
  </Svg>
);

/**
 * Open strokes rather than filled shapes, each about 4 units wide and 6 high, with the origin at
 * the top left.
 */
const wellsFargo = {
  W: 'M0 0l.9 6 1-4.4 1 4.4 .9-6',
  E: 'M3.5 0h-3.3v6h3.3M.2 3h2.6',
  L: 'M.3 0v6h3.2',
  S: 'M3.4 1c-.6-1.5-3.2-1.3-3.2 .5s3.3 1.2 3.3 3-2.8 2-3.4 .4',
  F: 'M3.5 0h-3.3v6M.2 3h2.6',
  A: 'M0 6l1.9-6 1.9 6M.7 4h2.4',
  R: 'M.3 6v-6h1.5a1.6 1.6 0 0 1 0 3.2h-1.5M1.9 3.2l1.6 2.8',
  G: 'M3.4 1.1c-.8-1.7-3.4-1.4-3.4 1.9s2.8 3.8 3.5 1.7v-1.4h-1.5',
  O: 'M1.9 0a1.8 3 0 0 1 0 6 1.8 3 0 0 1 0-6z',
};

/**
 * Places ten letters in two rows of five. The first W (index 0) is at x 2, y 4; F (index 5) starts
 * the second row at x 2, y 13; and O (index 9) is at x 2 + 4 × 4.8 = 21.2. Letters repeat, so the
 * index is the key.
 */
export const WellsFargoIcon = ({height}: MarkProps) => (
  <Svg {...frame(height, (height * 27) / 23, [27, 23])}>
    <Rect width={27} height={23} fill="#EB001B" />
    {[...'WELLSFARGO'].map((letter, i) => (
      <Path
        key={i}
        d={wellsFargo[letter as keyof typeof wellsFargo]}
        x={2 + (i % 5) * 4.8}
        y={i < 5 ? 4 : 13}
        fill="none"
        stroke="#FECD42"
        strokeWidth={1}
      />
    ))}
  </Svg>
);
