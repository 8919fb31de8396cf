/*
 * Builds the logo and the instruction pictures of the squad game as SVG shapes. The two
 * instruction pictures are functions of a palette, so each exists in a dark and a light variant
 * with the same geometry. In the milestones diagram, the line repeats the coordinates of the
 * `milestones` table, so both have to change together. The squad's marker at 264 36.7 lies on the
 * segment from the second milestone to the third, and the first two rows count as reached through
 * `index < 2`.
 */
import type {SvgImage} from './images';
import {renderText} from './shapes';

/**
 * `card`, `text`, `muted` and `gold` only affect the milestones. The player cards take nothing but
 * `accent` from the palette.
 */
type Colors = {card: string; text: string; muted: string; accent: string; gold: string};

const darkColors: Colors = {
  card: '#303030',
  text: '#FFFFFF',
  muted: '#A1A1A1',
  accent: '#64C1ED',
  gold: '#FADA19',
};
const tesselColors: Colors = {
  card: '#FFFFFF',
  text: '#171A1D',
  muted: '#7E8084',
  accent: '#EFB426',
  gold: '#FF710D',
};

/**
 * With its border, a card covers 109 by 85 units from `x`. The dark band behind the name is
 * painted over the shoulders and fits inside the border: its corner radius of 5 is the card's 6
 * less half the border's width of 2. `name` is inserted as markup and isn't shortened, so it has
 * to fit the card.
 */
const renderPlayer = (x: number, teamColor: string, name: string, {accent}: Colors) => `
  <g transform="translate(${x} 0)">
    <rect x="1" y="1" width="107" height="83" rx="6" fill="${teamColor}" stroke="${accent}" stroke-width="2"/>
    <g fill="#fff" fill-opacity=".9"><ellipse cx="54.5" cy="25" rx="12" ry="14"/><path d="M54.5 43c-15 0-25 7-27 20h54c-2-13-12-20-27-20z"/></g>
    <path d="M2 62h105v16a5 5 0 0 1-5 5h-95a5 5 0 0 1-5-5z" fill="#000" fill-opacity=".75"/>
    ${renderText(54.5, 77, 13, '#fff', name)}
    <circle cx="95" cy="14" r="8" fill="${accent}"/><path d="M91 14l3 3 5-6" fill="none" stroke="#fff" stroke-width="2"/>
  </g>`;

/**
 * The cards start 117 units apart, which leaves gaps of 8, and the last one ends at 234 + 109 =
 * 343, the width of the view box. The output is three times the view box, 1029 by 255.
 */
const createSquadImage = (colors: Colors): SvgImage => ({
  width: 1029,
  height: 255,
  viewBox: '0 0 343 85',
  shapes:
    renderPlayer(0, '#0C4A6E', 'MORGAN', colors) +
    renderPlayer(117, '#7C2D12', 'REED', colors) +
    renderPlayer(234, '#14532D', 'OKAFOR', colors),
});

/** `total` is the required number of points. */
const milestones = [
  {x: 118, y: 76, total: '75+', payout: '1.8x'},
  {x: 210, y: 52, total: '88+', payout: '4x'},
  {x: 302, y: 26, total: '105+', payout: '20x'},
];

/** Creates a diagram of the milestones. The squad has reached the first two. */
const createMilestonesImage = (colors: Colors): SvgImage => ({
  width: 1029,
  height: 420,
  viewBox: '0 0 343 140',
  shapes: `
    <rect width="343" height="140" rx="8" fill="${colors.card}"/>
    <path d="M12 104L118 76L210 52L302 26" fill="none" stroke="${colors.muted}" stroke-opacity=".5" stroke-width="5" stroke-linecap="round"/>
    <path d="M12 104L118 76L210 52L264 36.700" fill="none" stroke="${colors.accent}" stroke-width="5" stroke-linecap="round"/>
    <circle cx="264" cy="36.700" r="7" fill="${colors.accent}" stroke="${colors.card}" stroke-width="2"/>
    ${milestones
      .map(
        ({x, y, total, payout}, index) => `
          <path d="M${x} ${y}v-18l12 4.500-12 4.500" fill="${index < 2 ? colors.gold : colors.muted}" stroke="${index < 2 ? colors.gold : colors.muted}" stroke-width="1.500" stroke-linejoin="round"/>
          ${renderText(x, y + 24, 17, colors.text, total)}${renderText(x, y + 42, 15, index < 2 ? colors.accent : colors.muted, payout)}`,
      )
      .join('')}
    ${renderText(14, 128, 13, colors.muted, 'POINTS', 'start')}`,
});

/**
 * Logo and instructions for the squad game. The logo has its own background so that it works on light and dark
 * screens.
 */
export const squad: {[name: string]: SvgImage} = {
  trekline_logo_horizontal: {
    width: 510,
    height: 96,
    viewBox: '0 0 170 32',
    shapes: `
      <defs><linearGradient id="dusk"><stop stop-color="#075985"/><stop offset="1" stop-color="#0C4A6E"/></linearGradient></defs>
      <rect width="170" height="32" rx="8" fill="url(#dusk)"/>
      <path d="M9 26L20 12l5 6 8-12 13 20z" fill="#fff"/><path d="M33 6v-3l7 2.500-7 2.500z" fill="#FADA19"/>
      <text x="52" y="23" font-family="Name" font-size="19" textLength="108" lengthAdjust="spacing" fill="#fff">TREKLINE</text>`,
  },
  'squad/htp_step1': createSquadImage(darkColors),
  'squad/htp_step2': createMilestonesImage(darkColors),
  'squad/htp_step1_tessel': createSquadImage(tesselColors),
  'squad/htp_step2_tessel': createMilestonesImage(tesselColors),
};
