/*
 * Draws two medals that differ only in their colors. createMedal layers the parts from back to
 * front: ribbons, rim, face, star and sparkles. getStarPath supplies the outlines of the rim, the
 * star and the sparkles, which are all stars with different numbers of tips. Both medals use the
 * same gradient ids, which works because draw.ts renders each image in its own page.
 */
import type {SvgImage} from './images';

/** Returns the path data of a star that is centered at the origin. */
function getStarPath(tips: number, outerRadius: number, innerRadius: number) {
  // Even points are tips and odd ones are notches, so there must be two per tip for the outline to
  // close correctly.
  const points = Array.from({length: tips * 2}, (_, index) => {
    // Angles run clockwise from straight up. Five tips give steps of 36 degrees.
    const angle = (Math.PI * index) / tips;
    const radius = index % 2 ? innerRadius : outerRadius;
    // With radii 48 and 21, the first two points of a five-tipped star are 0.00,-48.00 and
    // 12.34,-16.99. Rounding also turns tiny sine errors into zero.
    return [Math.sin(angle) * radius, -Math.cos(angle) * radius].map(value => value.toFixed(2)).join();
  });
  return `M${points.join('L')}z`;
}

/**
 * The star is drawn twice: first in dark, slightly lower and with a wider outline, as its shadow,
 * then with a gradient from white through light to middle.
 */
type MedalColors = {
  light: string;
  middle: string;
  dark: string;
  ribbon: string;
  ribbonDark: string;
  /**
   * The color near the middle of the face, which fades to the same near-black edge in both medals.
   */
  face: string;
};

/**
 * The ribbons mirror each other around x = 112.5, the center of the medal, which covers their
 * upper ends.
 */
const createMedal = ({light, middle, dark, ribbon, ribbonDark, face}: MedalColors): SvgImage => ({
  width: 675,
  height: 600,
  viewBox: '0 0 225 200',
  shapes: `
    <defs>
      <linearGradient id="rim" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stop-color="${light}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/>
      </linearGradient>
      <radialGradient id="face" cx="0.5" cy="0.35" r="0.75">
        <stop offset="0" stop-color="${face}"/><stop offset="1" stop-color="#04101F"/>
      </radialGradient>
      <linearGradient id="shine" x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stop-color="#fff"/><stop offset="0.35" stop-color="${light}"/><stop offset="1" stop-color="${middle}"/>
      </linearGradient>
    </defs>
    <path d="M73 118l-30 62 26-4 14 20 29-62z" fill="${ribbon}"/><path d="M73 118l-30 62 9-1.4 29-58z" fill="${ribbonDark}"/>
    <path d="M152 118l30 62-26-4-14 20-29-62z" fill="${ribbon}"/><path d="M152 118l30 62-9-1.4-29-58z" fill="${ribbonDark}"/>
    <g transform="translate(112.5 90)">
      <path d="${getStarPath(20, 86, 76)}" fill="url(#rim)" stroke="${dark}" stroke-width="1.5" stroke-linejoin="round"/>
      <circle r="67" fill="${dark}"/>
      <circle r="64" fill="url(#face)"/>
      <circle r="57" fill="none" stroke="${middle}" stroke-opacity="0.5" stroke-width="1.5" stroke-dasharray="1 6" stroke-linecap="round"/>
      <path d="${getStarPath(5, 48, 21)}" fill="${dark}" stroke="${dark}" stroke-width="8" stroke-linejoin="round" transform="translate(0 5)"/>
      <path d="${getStarPath(5, 48, 21)}" fill="url(#shine)" stroke="url(#shine)" stroke-width="6" stroke-linejoin="round" transform="translate(0 2)"/>
      <path d="M-46 -34A57 57 0 0 1 8 -57" fill="none" stroke="#fff" stroke-opacity="0.55" stroke-width="5" stroke-linecap="round"/>
    </g>
    ${[
      [22, 44, 9],
      [204, 62, 7],
      [34, 128, 6],
      [193, 22, 10],
    ]
      .map(
        ([x, y, size]) =>
          `<path transform="translate(${x} ${y})" d="${getStarPath(4, size!, size! / 4)}" fill="#fff"/>`,
      )
      .join('')}`,
});

/** Medals for reaching a new level: gold for the global level, blue for the level in a game. */
export const levels = {
  globalLevel: createMedal({
    light: '#FFF3A6',
    middle: '#FADA19',
    dark: '#B46A00',
    ribbon: '#FF4D6D',
    ribbonDark: '#C22A49',
    face: '#4B2FD6',
  }),
  gameLevel: createMedal({
    light: '#D6F0FF',
    middle: '#6FB8ED',
    dark: '#1B5E94',
    ribbon: '#FADA19',
    ribbonDark: '#D09A06',
    face: '#0071C2',
  }),
};
