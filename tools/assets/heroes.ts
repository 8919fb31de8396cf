import type {Picture} from './pictures';
import {zarnMark} from './shapes';

const navy = '#013276';
const sky = '#64C1ED';
const white = '#FFFFFF';
const gold = '#FADA19';

const rays = Array.from({length: 12}, (_, index) => {
  const from = ((index * 30 - 6) * Math.PI) / 180;
  const to = ((index * 30 + 6) * Math.PI) / 180;
  const point = (angle: number) => `${375 + 900 * Math.cos(angle)} ${215 + 900 * Math.sin(angle)}`;
  return `<path d="M375 215L${point(from)}L${point(to)}z" fill="${white}"/>`;
}).join('');

/** A pick of more or less than the line. */
const card = (x: number, turn: number, accent: string, arrow: string) => `
  <g transform="translate(${x} 196) rotate(${turn})">
    <rect x="-62" y="-84" width="124" height="168" rx="14" fill="${navy}" stroke="${sky}" stroke-width="4"/>
    <circle cx="0" cy="-44" r="17" fill="${sky}"/>
    <path d="M-32 2a32 26 0 0 1 64 0z" fill="${sky}"/>
    <rect x="-40" y="14" width="80" height="8" rx="4" fill="${white}" opacity=".9"/>
    <rect x="-26" y="28" width="52" height="6" rx="3" fill="${white}" opacity=".45"/>
    <rect x="-46" y="44" width="92" height="28" rx="8" fill="${accent}"/>
    <path d="${arrow}" fill="none" stroke="${white}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>
  </g>`;

const ear = (side: 1 | -1) => `
  <g transform="translate(375 0) scale(${side} 1)">
    <path d="M32 108L86 56L100 136z" fill="${white}" stroke="${white}" stroke-width="14" stroke-linejoin="round"/>
    <path d="M58 106L82 78L89 124z" fill="${sky}" stroke="${sky}" stroke-width="6" stroke-linejoin="round"/>
  </g>`;

const eye = (side: 1 | -1) => `
  <g transform="translate(375 0) scale(${side} 1)">
    <path d="M20 176Q44 150 74 164Q70 194 44 194Q24 194 20 176z" fill="${navy}"/>
    <circle cx="46" cy="175" r="12" fill="${white}"/>
    <circle cx="44" cy="175" r="7.5" fill="${navy}"/>
  </g>`;

const mascot = `
  <path d="M235 400Q240 300 320 286L430 286Q510 300 515 400z" fill="${gold}"/>
  <path d="M325 286L375 336L425 286z" fill="${navy}"/>
  ${ear(1)}${ear(-1)}
  <path d="M375 84C450 84 494 134 494 188C494 252 440 300 375 300C310 300 256 252 256 188C256 134 300 84 375 84z" fill="${white}"/>
  <path d="M262 150Q375 106 488 150L482 128Q440 84 375 84Q310 84 268 128z" fill="${navy}"/>
  <g transform="translate(352 88) scale(1.75)">${zarnMark(white, gold)}</g>
  ${eye(1)}${eye(-1)}
  <path d="M330 226Q375 196 420 226Q424 276 375 282Q326 276 330 226z" fill="${sky}" opacity=".35"/>
  <path d="M356 212Q375 204 394 212Q392 230 375 234Q358 230 356 212z" fill="${navy}"/>
  <path d="M375 234V246M345 244Q360 262 375 246Q390 262 405 244" fill="none" stroke="${navy}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`;

const hero = (shapes: string): Picture => ({width: 1125, height: 563, viewBox: '.33 0 749.34 375', shapes});

/** Above the log-in and sign-up forms. */
export const heroes = {
  zarnLoginMascotHero: hero(`
    <defs>
      <radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="375" cy="215" r="360">
        <stop offset=".2" stop-color="#fff" stop-opacity=".16"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
      </radialGradient>
      <mask id="rays"><rect width="750" height="375" fill="url(#fade)"/></mask>
    </defs>
    <g mask="url(#rays)">${rays}</g>
    ${card(160, -9, '#00A01A', 'M-12 64L0 52L12 64')}
    ${card(590, 9, '#D6336C', 'M-12 52L0 64L12 52')}
    ${mascot}`),
  blueHero: hero(`
    <rect width="750" height="375" fill="#1B70CB"/>
    <path d="M0 375L260 0H420L160 375z" fill="${white}" opacity=".08"/>
    <path d="M330 375L590 0H650L390 375z" fill="${white}" opacity=".06"/>
    <path d="M560 375L820 0H980L720 375z" fill="${navy}" opacity=".25"/>`),
};
