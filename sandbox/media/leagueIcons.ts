/*
 * Builds 24 by 24 SVG icons, in white, from a league code. Small helpers turn coordinates into
 * path data, the icons table collects these strings per league, and renderLeagueIcon gives each
 * string its own path element. The even-odd fill rule works within one element: a shape inside
 * another in the same string becomes a hole, while separate list entries that overlap both stay
 * filled.
 */
import {element, path} from './svg';

// Lines are drawn as thin filled shapes, because the app can only change an icon's fill color, not its stroke color.

const createDiscPath = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

/**
 * Both discs go into one path, so the even-odd rule leaves the inner one empty. The width grows
 * inward: radius 10 and width 1.5 fill the band from 8.5 to 10.
 */
const createRingPath = (x: number, y: number, r: number, width = 1.5) =>
  createDiscPath(x, y, r) + createDiscPath(x, y, r - width);

/**
 * The two points must differ, because a length of zero would put NaN into the path.
 */
function createBarPath(x1: number, y1: number, x2: number, y2: number, width = 1.5) {
  const length = Math.hypot(x2 - x1, y2 - y1);
  // (dx, dy) is half the width, measured at a right angle to the line. From (12, 2) to (12, 22),
  // dx is 0.75 and dy is 0, so the bar covers x from 11.25 to 12.75.
  const dx = (((y2 - y1) / length) * width) / 2;
  const dy = (((x2 - x1) / length) * width) / 2;
  return `M${x1 - dx} ${y1 + dy}L${x2 - dx} ${y2 + dy}L${x2 + dx} ${y2 - dy}L${x1 + dx} ${y1 - dy}z`;
}

/** Returns a curved line from (x, y1) to (x, y2). Curves to the right if `sweep` is 1. */
const createArcPath = (x: number, y1: number, y2: number, r: number, sweep: 0 | 1, width = 1.5) =>
  `M${x} ${y1}A${r} ${r} 0 0 ${sweep} ${x} ${y2}h${width}A${r} ${r} 0 0 ${1 - sweep} ${x + width} ${y1}z`;

const outline = createRingPath(12, 12, 10);

const basketball = [
  outline,
  createBarPath(12, 2, 12, 22),
  createBarPath(2, 12, 22, 12),
  createArcPath(5, 5, 19, 8, 1),
  createArcPath(17.5, 5, 19, 8, 0),
];

const football = [
  'M2 12C5 5.5 9 4 12 4s7 1.5 10 8c-3 6.500-7 8-10 8S5 18.500 2 12zm1.700 0C6.300 17 9.500 18.500 12 18.500S17.700 17 20.300 12C17.700 7 14.500 5.500 12 5.500S6.300 7 3.700 12z',
  createBarPath(8, 12, 16, 12, 1.3),
  ...[9.5, 12, 14.5].map(x => createBarPath(x, 10.3, x, 13.7, 1.2)),
];

/**
 * Five spokes, 72 degrees apart. Subtracting 90 makes the first one point up, from (12, 8) to (12,
 * 2.5).
 */
const spokes = [0, 1, 2, 3, 4].map(i => {
  const angle = ((i * 72 - 90) * Math.PI) / 180;
  const getPoint = (r: number) => [12 + r * Math.cos(angle), 12 + r * Math.sin(angle)] as const;
  return createBarPath(...getPoint(4), ...getPoint(9.5));
});

const icons: Record<string, string[]> = {
  nba: basketball,
  ncaam: [
    ...basketball.slice(0, 3),
    'M12 6l1.800 3.900 4.200.5-3.100 2.900.8 4.200L12 15.400 8.300 17.500l.8-4.200L6 10.400l4.200-.5z',
  ],
  mlb: [
    outline,
    createArcPath(6.2, 4.5, 19.5, 9, 1),
    createArcPath(16.3, 4.5, 19.5, 9, 0),
    createBarPath(7, 9, 9.5, 8),
    createBarPath(7, 15, 9.5, 16),
    createBarPath(17, 9, 14.5, 8),
    createBarPath(17, 15, 14.5, 16),
  ],
  nfl: football,
  ncaafb: [...football, createBarPath(4, 22, 20, 22, 1.5)],
  epl: [outline, 'M12 7.500l4.300 3.100-1.600 5h-5.400l-1.600-5z', ...spokes],
  darts: [
    outline,
    createRingPath(12, 12, 6),
    createDiscPath(12, 12, 2),
    createBarPath(13, 11, 21.5, 2.5, 1.6),
  ],
  pga: [createBarPath(9, 2, 9, 20, 1.5), 'M10 2.500l9 4-9 4z', 'M3 20a7 2 0 1 0 14 0a7 2 0 1 0-14 0z'],
  wten: [outline, createArcPath(5.5, 4.8, 19.2, 9.5, 1), createArcPath(17, 4.8, 19.2, 9.5, 0)],
  nhl: [
    createBarPath(5, 3, 12, 18, 2),
    createBarPath(19, 3, 12, 18, 2),
    createBarPath(11, 19, 19, 19, 2.5),
    'M3 17h5v3H3z',
  ],
};

const fallbackIcon = [outline, createDiscPath(12, 12, 3)];

/**
 * A league without an entry gets the fallback icon.
 */
export const renderLeagueIcon = (league: string) =>
  element(
    'svg',
    {xmlns: 'http://www.w3.org/2000/svg', width: 24, height: 24, viewBox: '0 0 24 24'},
    (icons[league] ?? fallbackIcon).map(d => path(d, '#FFFFFF', {'fill-rule': 'evenodd'})).join(''),
  );
