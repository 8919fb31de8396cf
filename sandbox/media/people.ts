/*
 * Draws portraits, avatars and jerseys as SVG strings. Generators seeded with a name or ID pick
 * colors and styles, so a person looks the same again without anything being stored. renderAthlete
 * and renderAvatar both place the loose shapes from renderPortrait, drawn in a space about 100
 * units wide, on their own canvas. renderJersey uses no generator and derives its pattern from the
 * team ID.
 */
import {Random} from '../world/random';
import type {Athlete, Team} from '../world/sports';
import {rectangle, circle, createSvg, element, gradient, group, path, textElement} from './svg';

const skinColors = ['#F3C9A5', '#E0A77C', '#C68658', '#9C6239', '#6F4226', '#4E2D1B'];
const hairColors = ['#1A1413', '#2E1F18', '#5A3A22', '#8C5A2B', '#C99A4B', '#7A2E1D'];

/**
 * renderPortrait selects the long style by its index, 4, so reordering this list changes who gets
 * which hair.
 */
const hairStyles = [
  // In order: short, swept, curly, cropped, long, and bald.
  (hair: string) => path('M29 36c0-15 8-22 21-22s21 7 21 22c-3-9-8-13-21-13s-18 4-21 13z', hair),
  (hair: string) => path('M29 38c-3-19 9-27 24-25 13 1 20 9 18 23-5-10-12-9-22-11-8-1-16 3-20 13z', hair),
  (hair: string) =>
    [30, 38, 46, 54, 62, 70].map((x, i) => circle(x, i % 5 ? 20 : 29, 8, hair)).join('') +
    rectangle(32, 17, 36, 9, hair),
  (hair: string) =>
    path('M30 32c1-12 9-17 20-17s19 5 20 17c-5-5-10-6-20-6s-15 1-20 6z', hair, {opacity: 0.8}),
  (hair: string) =>
    path('M27 66V38c0-17 9-25 23-25s23 8 23 25v28h-9V38c-5-8-9-11-18-11-6 0-9 4-10 11v28z', hair),
  () => '',
];

/**
 * Empty entries mean no beard and take two of the four slots. The paths share the coordinates of
 * the head.
 */
const beardPaths = [
  '',
  '',
  'M31 44c1 17 9 25 19 25s18-8 19-25c-3 7-7 9-12 9H43c-5 0-9-2-12-9z',
  'M42 55h16c1 9-3 13-8 13s-9-4-8-13z',
];

/** Renders a head and shoulders without a face. The same name always gets the same portrait. */
function renderPortrait(name: string, shirt: string, trim: string, {isWoman = false} = {}) {
  // The picks below share this generator, so adding or reordering them, or changing the lists, can
  // alter existing portraits.
  const random = new Random(`portrait ${name}`);
  const skin = random.pick(skinColors);
  const hair = random.pick(hairColors);
  const haircut = isWoman ? hairStyles[4]! : random.pick(hairStyles.filter((_, i) => i !== 4));
  const beard = isWoman ? '' : random.pick(beardPaths);
  // Later shapes cover earlier ones: the head hides the inner halves of the ears, hair lies over
  // the beard, and a faint shadow darkens the right half of the face last.
  return [
    path('M8 101c1-20 12-27 28-30h28c16 3 27 10 28 30z', shirt),
    path('M41 60h18v14c-3 6-15 6-18 0z', skin),
    path('M41 66c5 5 13 5 18 0v5c-5 5-13 5-18 0z', '#000000', {opacity: 0.16}),
    path('M36 71c5 13 23 13 28 0l5 1c-5 18-33 18-38 0z', trim),
    element('ellipse', {cx: 29.5, cy: 42, rx: 4, ry: 6, fill: skin}),
    element('ellipse', {cx: 70.5, cy: 42, rx: 4, ry: 6, fill: skin}),
    path('M30 34c0-13 8-19 20-19s20 6 20 19v10c0 14-9 22-20 22s-20-8-20-22z', skin),
    beard && path(beard, hair, {opacity: 0.9}),
    haircut(hair),
    path('M50 15c12 0 20 6 20 19v10c0 14-9 22-20 22z', '#000000', {opacity: 0.07}),
  ].join('');
}

/**
 * The transform centers the portrait: its middle, x = 50, lands at 50 * 0.9 + 11 = 56, half of
 * 112. The jersey number is inside the group, so it is scaled too.
 */
export const renderAthlete = ({id, team, jerseyNumber}: Athlete) =>
  createSvg(
    112,
    85,
    group(
      {transform: 'translate(11 -5) scale(.9)'},
      renderPortrait(id, team.secondaryColor, team.accentColor, {isWoman: team.league.individuals?.women}),
      team.league.individuals
        ? ''
        : textElement(jerseyNumber, 50, 98, 15, {'text-anchor': 'middle', fill: team.color}),
    ),
  );

export function renderAvatar(name: string) {
  const random = new Random(`avatar ${name}`);
  const colors = ['#0E7490', '#7C3AED', '#BE185D', '#C2410C', '#15803D', '#1D4ED8', '#A16207'];
  return createSvg(
    100,
    100,
    element('defs', {}, gradient('stage', random.pick(colors), '#0B0F14')),
    rectangle(0, 0, 100, 100, 'url(#stage)'),
    renderPortrait(name, '#F8FAFC', random.pick(colors)),
  );
}

export function renderJersey({id, color, secondaryColor}: Team) {
  const body = 'M34 14l-24 13 9 21 11-5v45h40V43l11 5 9-21-24-13c-7 8-25 8-32 0z';
  // The part of the ID after its first character must be a number. If it is 7, then 7 % 5 = 2
  // selects the three narrow stripes.
  const pattern = [
    '',
    rectangle(44, 10, 12, 80, secondaryColor),
    [32, 46, 60].map(x => rectangle(x, 10, 7, 80, secondaryColor)).join(''),
    rectangle(0, 46, 100, 14, secondaryColor),
    path('M0 70L80 0h20L10 90z', secondaryColor),
  ][Number(id.slice(1)) % 5]!;
  // The clip path keeps the pattern and the shade on the right half inside the shirt's outline.
  // The collar is drawn afterwards, so the pattern can't cover it.
  return createSvg(
    100,
    100,
    element('defs', {}, element('clipPath', {id: 'shirt'}, path(body, '#FFFFFF'))),
    path(body, color),
    group({'clip-path': 'url(#shirt)'}, pattern, rectangle(50, 0, 50, 100, '#000000', {opacity: 0.12})),
    path('M34 14c7 8 25 8 32 0l4 2c-8 13-32 13-40 0z', secondaryColor),
  );
}
