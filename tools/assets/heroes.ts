/*
 * Builds wide images as SVG markup, using one helper each for playing fields, striped banners and
 * hero images. The keys of the exported object become file names in draw.ts. Shapes are painted in
 * the order they're written, so in the login image the owl covers the cards, and the cards cover
 * the light rays. That image has no background rectangle and stays transparent around its shapes,
 * while the blue hero fills its whole area.
 */
import {owl} from './owl';
import type {SvgImage} from './images';

const navy = '#013276';
const sky = '#64C1ED';
const white = '#FFFFFF';

/**
 * Twelve wedges, 30 degrees apart and 12 degrees wide, so the gaps between them are 18 degrees.
 * They start at 375 215, which is also the center of the fade gradient in the login image. Move
 * both together, or the rays will fade around the wrong point.
 */
const lightRays = Array.from({length: 12}, (_, index) => {
  // The first ray spans -6 to 6 degrees and points right. The fourth spans 84 to 96 degrees and
  // points down, because y grows downward in SVG.
  const from = ((index * 30 - 6) * Math.PI) / 180;
  const to = ((index * 30 + 6) * Math.PI) / 180;
  // The radius of 900 puts the outer ends far outside the image. The mask already fades the rays
  // out 360 units from the center, so their straight ends don't show.
  const point = (angle: number) => `${375 + 900 * Math.cos(angle)} ${215 + 900 * Math.sin(angle)}`;
  return `<path d="M375 215L${point(from)}L${point(to)}z" fill="${white}"/>`;
}).join('');

/** Renders a player's card with an arrow for over or under. */
const renderCard = (x: number, angle: number, buttonColor: string, arrowPath: string) => `
  <g transform="translate(${x} 196) rotate(${angle})">
    <rect x="-62" y="-84" width="124" height="168" rx="14" fill="${navy}" stroke="${sky}" stroke-width="4"/>
    <circle cx="0" cy="-44" r="17" fill="${sky}"/>
    <path d="M-32 2a32 26 0 0 1 64 0z" fill="${sky}"/>
    <rect x="-40" y="14" width="80" height="8" rx="4" fill="${white}" opacity=".9"/>
    <rect x="-26" y="28" width="52" height="6" rx="3" fill="${white}" opacity=".45"/>
    <rect x="-46" y="44" width="92" height="28" rx="8" fill="${buttonColor}"/>
    <path d="${arrowPath}" fill="none" stroke="${white}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>
  </g>`;

/**
 * The shapes use a 750 by 375 grid, but 563 pixels is slightly more than half of 1125. The view
 * box therefore trims .33 units from each side to match the output's proportions. With the full
 * 750 units, the scale would be 1.5 and the drawing only 562.5 pixels high, leaving a thin empty
 * strip.
 */
const createHero = (shapes: string): SvgImage => ({
  width: 1125,
  height: 563,
  viewBox: '.33 0 749.34 375',
  shapes,
});

/** Creates the fallback for banners without an image. */
const createBanner = (width: number, height: number): SvgImage => ({
  width: width * 1.5,
  height: height * 1.5,
  viewBox: `0 0 ${width} ${height}`,
  shapes: `
    <rect width="${width}" height="${height}" fill="${navy}"/>
    <path d="M${width * 0.1} ${height}L${width * 0.4} 0H${width * 0.58}L${width * 0.28} ${height}z" fill="${sky}" opacity=".14"/>
    <path d="M${width * 0.5} ${height}L${width * 0.8} 0H${width * 0.88}L${width * 0.58} ${height}z" fill="${sky}" opacity=".1"/>`,
});

/** Creates the fallback for questions without a background image: the lines of a playing field. */
const createField = (backgroundColor: string, lineColor: string): SvgImage => ({
  width: 1029,
  height: 468,
  viewBox: '0 0 343 156',
  shapes: `
    <rect width="343" height="156" fill="${backgroundColor}"/>
    <g fill="none" stroke="${lineColor}" stroke-width="3" opacity=".35">
      <path d="M171.500 0v156M0 14h343M0 142h343"/><circle cx="171.500" cy="78" r="34"/>
      <path d="M0 42h46v72h-46M343 42h-46v72h46M46 60a22 22 0 0 1 0 36M297 60a22 22 0 0 0 0 36"/>
    </g>`,
});

/** Wide images for forms, the lobby, and questions. */
export const heroes = {
  multisportQuestionHeaderBackground: createField('#14304B', '#64C1ED'),
  multisportQuestionHeaderBackgroundTessel: createField('#E4EDE8', '#1F7A4D'),
  zarnLoginMascotHero: createHero(`
    <defs>
      <radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="375" cy="215" r="360">
        <stop offset=".2" stop-color="#fff" stop-opacity=".16"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
      </radialGradient>
      <mask id="rays"><rect width="750" height="375" fill="url(#fade)"/></mask>
    </defs>
    <g mask="url(#rays)">${lightRays}</g>
    ${renderCard(130, -9, '#00A01A', 'M-12 64L0 52L12 64')}
    ${renderCard(620, 9, '#D6336C', 'M-12 52L0 64L12 52')}
    ${owl}`),
  blueHero: createHero(`
    <rect width="750" height="375" fill="#1B70CB"/>
    <path d="M0 375L260 0H420L160 375z" fill="${white}" opacity=".08"/>
    <path d="M330 375L590 0H650L390 375z" fill="${white}" opacity=".06"/>
    <path d="M560 375L820 0H980L720 375z" fill="${navy}" opacity=".25"/>`),
  lobbyHeroDefault: createBanner(750, 406),
  horizontal_contest_fallback: createBanner(608, 300),
  contestDefault: createBanner(326, 352),
};
