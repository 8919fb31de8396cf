/*
 * Describes the pictures as SVG shapes with an output size and a view box. The same silhouette is
 * used for `player` and `profile`, and the same wooden floor for both hardwood pictures, one of
 * which adds court lines and lighting on top.
 */
import {planks} from '../../src/components/players/planks';

/**
 * The planks come from the app's own function, so a change there also changes the floors drawn
 * here.
 */
const wood = (width: number, height: number, rows: number) =>
  planks({width, height, rows})
    .map(({d, color}) => `<path d="${d}" fill="${color}"/>`)
    .join('');

/** A head and shoulders in soft grey, which a tint may colour. */
const somebody = (color: string) =>
  `<g fill="${color}">
    <ellipse cx="56" cy="32" rx="16.5" ry="19.5"/>
    <path d="M56 57c-21 0-34.5 9-37 28h74c-2.5-19-16-28-37-28z"/>
  </g>`;

/**
 * `width` and `height` are the output size, and `viewBox` is the area of the drawing that fills
 * it. Their proportions match: 448 by 340 is twice 224 by 170. For `profile`, the view box crops a
 * square around x = 56, the middle of the silhouette.
 */
type Picture = {width: number; height: number; viewBox: string; shapes: string};

/** What stands in for players without a photo, and the floors behind those who play in a college hall. */
export const playerPictures: {[name: string]: Picture} = {
  player: {width: 448, height: 340, viewBox: '0 0 112 85', shapes: somebody('#C9CDD2')},
  profile: {
    width: 240,
    height: 240,
    viewBox: '13.5 0 85 85',
    shapes: `<path d="M0 0h112v90h-112z" fill="#4A4F57"/>${somebody('#C9CDD2')}`,
  },
  hardwoodFlat: {
    width: 448,
    height: 340,
    viewBox: '0 0 224 170',
    shapes: `<path d="M0 0h224v170h-224z" fill="#fff"/>${wood(224, 170, 14)}`,
  },
  hardwood: {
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
      <path d="M0 0h224v170h-224z" fill="#fff"/>${wood(224, 170, 14)}
      <g fill="none" stroke="#fff" stroke-width="3.5" stroke-opacity=".85">
        <ellipse cx="112" cy="170" rx="74" ry="52"/>
        <path d="M0 170h224"/>
      </g>
      <path d="M0 0h224v170h-224z" fill="url(#light)"/>`,
  },
};
