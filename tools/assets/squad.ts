import type {SvgImage} from './images';

type Look = {card: string; text: string; quiet: string; accent: string; gold: string};

const usual: Look = {card: '#303030', text: '#FFFFFF', quiet: '#A1A1A1', accent: '#64C1ED', gold: '#FADA19'};
const tessel: Look = {card: '#FFFFFF', text: '#171A1D', quiet: '#7E8084', accent: '#EFB426', gold: '#FF710D'};

const words = (x: number, y: number, size: number, fill: string, text: string, anchor = 'middle') =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" font-family="Name" font-size="${size}" fill="${fill}">${text}</text>`;

/** A drafted player on a tile in the team's colour. */
const player = (x: number, team: string, name: string, {accent}: Look) => `
  <g transform="translate(${x} 0)">
    <rect x="1" y="1" width="107" height="83" rx="6" fill="${team}" stroke="${accent}" stroke-width="2"/>
    <g fill="#fff" fill-opacity=".9"><ellipse cx="54.5" cy="25" rx="12" ry="14"/><path d="M54.5 43c-15 0-25 7-27 20h54c-2-13-12-20-27-20z"/></g>
    <path d="M2 62h105v16a5 5 0 0 1-5 5h-95a5 5 0 0 1-5-5z" fill="#000" fill-opacity=".75"/>
    ${words(54.5, 77, 13, '#fff', name)}
    <circle cx="95" cy="14" r="8" fill="${accent}"/><path d="M91 14l3 3 5-6" fill="none" stroke="#fff" stroke-width="2"/>
  </g>`;

const roster = (look: Look): SvgImage => ({
  width: 1029,
  height: 255,
  viewBox: '0 0 343 85',
  shapes:
    player(0, '#0C4A6E', 'MORGAN', look) +
    player(117, '#7C2D12', 'REED', look) +
    player(234, '#14532D', 'OKAFOR', look),
});

const camps = [
  {x: 118, y: 76, total: '75+', pays: '1.8x'},
  {x: 210, y: 52, total: '88+', pays: '4x'},
  {x: 302, y: 26, total: '105+', pays: '20x'},
];

/** The squad's points climb from camp to camp; it is about to reach the last. */
const climb = (look: Look): SvgImage => ({
  width: 1029,
  height: 420,
  viewBox: '0 0 343 140',
  shapes: `
    <rect width="343" height="140" rx="8" fill="${look.card}"/>
    <path d="M12 104L118 76L210 52L302 26" fill="none" stroke="${look.quiet}" stroke-opacity=".5" stroke-width="5" stroke-linecap="round"/>
    <path d="M12 104L118 76L210 52L264 36.700" fill="none" stroke="${look.accent}" stroke-width="5" stroke-linecap="round"/>
    <circle cx="264" cy="36.700" r="7" fill="${look.accent}" stroke="${look.card}" stroke-width="2"/>
    ${camps
      .map(
        ({x, y, total, pays}, camp) => `
          <path d="M${x} ${y}v-18l12 4.500-12 4.500" fill="${camp < 2 ? look.gold : look.quiet}" stroke="${camp < 2 ? look.gold : look.quiet}" stroke-width="1.500" stroke-linejoin="round"/>
          ${words(x, y + 24, 17, look.text, total)}${words(x, y + 42, 15, camp < 2 ? look.accent : look.quiet, pays)}`,
      )
      .join('')}
    ${words(14, 128, 13, look.quiet, 'POINTS', 'start')}`,
});

/**
 * The squad game's name, and how it is played. The name brings its own ground, since it stands on light and dark ones.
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
  'squad/htp_step1': roster(usual),
  'squad/htp_step2': climb(usual),
  'squad/htp_step1_tessel': roster(tessel),
  'squad/htp_step2_tessel': climb(tessel),
};
