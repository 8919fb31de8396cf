/*
 * Defines the SvgImage shape that draw.ts renders, and a set of images that use it: a jersey,
 * logos, player silhouettes and wooden floors. Small helpers return markup strings, which the
 * entries combine with their own shapes. Later shapes cover earlier ones, so backgrounds come
 * first and the light on the hardwood floor comes last. Text uses the font family Name, which
 * exists only because draw.ts embeds it in the page.
 */
import {createPlankPaths, WOOD_COLORS} from '../../src/components/players/createPlankPaths';
import {renderZarnLogo, renderZarnName} from './shapes';

/**
 * Turns each plank into one path in its own color. The callers draw a white rectangle first, so
 * any spot without a plank shows white.
 */
const renderWoodFloor = (width: number, height: number, rows: number) =>
  createPlankPaths({width, height, rows, tones: WOOD_COLORS.light})
    .map(({d, color}) => `<path d="${d}" fill="${color}"/>`)
    .join('');

/**
 * Centered on x = 56, with the shoulders ending flat at y = 85. Both view boxes that show it rely
 * on this: 112 wide, and 85 wide starting at 13.5, each have their middle at 56 and their bottom
 * edge at 85.
 */
const renderPerson = (color: string) =>
  `<g fill="${color}">
    <ellipse cx="56" cy="32" rx="16.5" ry="19.5"/>
    <path d="M56 57c-21 0-34.5 9-37 28h74c-2.5-19-16-28-37-28z"/>
  </g>`;

/**
 * Width and height are output pixels, while the shapes use the units of the view box. Keep the
 * proportions of both equal, or the browser centers the drawing and leaves empty margins. For
 * example, 240 by 270 pixels for 80 by 90 units gives 3 pixels per unit.
 */
export type SvgImage = {width: number; height: number; viewBox: string; shapes: string};

/**
 * Each slice points up and spans 45 degrees: its corners lie 22.5 degrees to either side on a
 * radius of 13, at 4.98 and -12.01. Changing the number of slices means changing the rotation and
 * these corners too.
 */
const wheelSlices = Array.from({length: 8}, (_, index) => {
  // Eight slices use the four colors exactly twice, so the last slice, with color 3, differs from
  // the first, with color 0. With nine slices, two neighbors would share color 0.
  const colors = ['#FADA19', '#0A7AFF', '#FF4D6D', '#00C11D'];
  return `<path transform="rotate(${index * 45})" d="M0 0L-4.98 -12.01A13 13 0 0 1 4.98 -12.01z" fill="${colors[index % 4]}"/>`;
}).join('');

/** Creates the logo of the wheel game, with a wheel as its last letter. */
const createWheelGameLogo = (color: string): SvgImage => ({
  width: 339,
  height: 107,
  viewBox: '0 0 113 35.59',
  shapes: `
    <g transform="translate(42.3 29) skewX(-10)">
      <text text-anchor="middle" font-family="Name" font-size="33" textLength="77" lengthAdjust="spacingAndGlyphs" fill="${color}">WHIRL</text>
    </g>
    <g transform="translate(97.5 17.8)">
      <circle r="15" fill="${color}"/>${wheelSlices}<circle r="4" fill="#fff"/><circle r="2" fill="#013276"/>
    </g>`,
});

const SKY = '#64C1ED';

/**
 * Each key is a path below src/assets without its extension. In draw.ts, a later set with the same
 * key would replace the entry here.
 */
export const images: {[name: string]: SvgImage} = {
  // Fallback for teams without a jersey image.
  default_kit: {
    width: 240,
    height: 270,
    viewBox: '0 0 80 90',
    shapes: `
      <path d="M27 6l-20 9-5 24 14 4 3-8v49h42v-49l3 8 14-4-5-24-20-9c-3 7-23 7-26 0z" fill="#A1A1A1"/>
      <path d="M27 6c3 7 23 7 26 0l4 2c-4 11-30 11-34 0z" fill="#616161"/>
      <path d="M4 29l13 4-1 4-13-4zM76 29l-13 4 1 4 13-4zM19 52h42v8h-42z" fill="#616161"/>`,
  },
  whirloLogo: createWheelGameLogo('#fff'),
  'tessel/whirloLogo': createWheelGameLogo('#171A1D'),
  // Has its own background so that it works on light and dark screens.
  zarnEntertainment: {
    width: 585,
    height: 648,
    viewBox: '0 0 195 216',
    shapes: `
      <rect width="195" height="216" rx="16" fill="#121212"/>
      <g transform="translate(40 16) scale(4.6)">${renderZarnLogo('#fff', SKY)}</g>
      <g transform="translate(41.5 138)">${renderZarnName('#fff')}</g>
      <text x="98" y="188" text-anchor="middle" font-family="Name" font-size="15.5" letter-spacing="1" fill="${SKY}">ENTERTAINMENT</text>`,
  },
  'tessel/powered_by_zarn': {
    width: 678,
    height: 135,
    viewBox: '0 0 226 45',
    shapes: `
      <text x="10" y="29" font-family="Name" font-size="17" letter-spacing="1" fill="#7E8084">POWERED BY</text>
      <g transform="translate(112 5) scale(1.4)">${renderZarnLogo('#171A1D', SKY)}</g>
      <g transform="translate(146 13) scale(.65)">${renderZarnName('#171A1D')}</g>`,
  },
  'players/player': {width: 448, height: 340, viewBox: '0 0 112 85', shapes: renderPerson('#B4BAC2')},
  'players/profile': {
    width: 240,
    height: 240,
    viewBox: '13.5 0 85 85',
    shapes: `<path d="M0 0h112v90h-112z" fill="#4A4F57"/>${renderPerson('#B4BAC2')}`,
  },
  'players/hardwoodFlat': {
    width: 448,
    height: 340,
    viewBox: '0 0 224 170',
    shapes: `<path d="M0 0h224v170h-224z" fill="#fff"/>${renderWoodFloor(224, 170, 14)}`,
  },
  'players/hardwood': {
    width: 448,
    height: 340,
    viewBox: '0 0 224 170',
    shapes: `
      <defs>
        <radialGradient id="light" cx=".5" cy=".1" r=".9">
          <stop stop-color="#fff" stop-opacity=".35"/>
          <stop offset=".55" stop-color="#fff" stop-opacity="0"/>
          <stop offset="1" stop-color="#3a1f08" stop-opacity=".45"/>
        </radialGradient>
      </defs>
      <path d="M0 0h224v170h-224z" fill="#fff"/>${renderWoodFloor(224, 170, 14)}
      <g fill="none" stroke="#fff" stroke-width="3.5" stroke-opacity=".85">
        <ellipse cx="112" cy="170" rx="74" ry="52"/>
        <path d="M0 170h224"/>
      </g>
      <path d="M0 0h224v170h-224z" fill="url(#light)"/>`,
  },
};
