/*
 * Builds SVG markup by joining strings, without a DOM. The shape helpers and createSvg all end in
 * element, which formats the attributes and nests content that is already markup. Callers create
 * the inner shapes first and pass the resulting strings outward, up to createSvg for the root.
 */
import {escapeHtml} from '@/utils/webPages';

import {Random} from '../world/random';

type Attributes = Record<string, string | number>;

const formatAttributes = (attributes: Attributes) =>
  Object.entries(attributes)
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');

/**
 * Content is inserted as it is, so nested elements work, but plain text must be escaped first, as
 * textElement does. Without content, the tag closes itself.
 */
export const element = (name: string, attributes: Attributes, content = '') =>
  content
    ? `<${name}${formatAttributes(attributes)}>${content}</${name}>`
    : `<${name}${formatAttributes(attributes)}/>`;

export const group = (attributes: Attributes, ...content: string[]) =>
  element('g', attributes, content.join(''));

/**
 * Extra attributes are spread last, here and in the helpers below, so they can replace the
 * defaults.
 */
export const path = (d: string, fill: string, more: Attributes = {}) => element('path', {d, fill, ...more});

export const circle = (cx: number, cy: number, r: number, fill: string, more: Attributes = {}) =>
  element('circle', {cx, cy, r, fill, ...more});

export const rectangle = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  more: Attributes = {},
) => element('rect', {x, y, width, height, fill, ...more});

/**
 * The font names are in single quotes because a double quote would end the attribute.
 */
export const textElement = (text: string, x: number, y: number, size: number, more: Attributes = {}) =>
  element(
    'text',
    {
      x,
      y,
      'font-size': size,
      'font-weight': 800,
      'font-family': "'Roboto Condensed','Arial Narrow','Liberation Sans Narrow',Arial,sans-serif",
      fill: '#FFFFFF',
      ...more,
    },
    escapeHtml(text),
  );

/**
 * Shapes refer to the gradient as url(#id), so the ID must be unique within an image. By default
 * it runs from the top left to the bottom right.
 */
export const gradient = (
  id: string,
  from: string,
  to: string,
  direction: Attributes = {x1: 0, y1: 0, x2: 1, y2: 1},
) =>
  element(
    'linearGradient',
    {id, ...direction},
    element('stop', {offset: 0, 'stop-color': from}) + element('stop', {offset: 1, 'stop-color': to}),
  );

/** Uses two pixels per unit so that images are sharp on high-resolution screens. */
export const createSvg = (width: number, height: number, ...content: string[]) =>
  element(
    'svg',
    {
      xmlns: 'http://www.w3.org/2000/svg',
      width: width * 2,
      height: height * 2,
      viewBox: `0 0 ${width} ${height}`,
    },
    content.join(''),
  );

/** Renders a gradient with a white glow and slanted stripes. `name` is the seed for the random stripes. */
export function createBannerBackground(
  width: number,
  height: number,
  from: string,
  to: string,
  name: string,
) {
  const random = new Random(name);
  // Each stripe leans right by 0.6 times the height. At height 100, one that starts at x = -20
  // ends at x = 40, so stripes that start left of the image can still cross it.
  const stripes = Array.from({length: 7}, () => {
    const x = random.between(-0.2, 1.1) * width;
    const thickness = random.between(6, 0.12 * width);
    return path(
      `M${x.toFixed(1)} ${height}l${height * 0.6} ${-height}h${thickness.toFixed(1)}l${-height * 0.6} ${height}z`,
      '#FFFFFF',
      {opacity: random.between(0.02, 0.07).toFixed(3)},
    );
  });
  // Returns shapes without an svg root. The glow comes last, so it also brightens the stripes.
  return [
    element(
      'defs',
      {},
      gradient('stage', from, to) +
        element(
          'radialGradient',
          {id: 'glow', cx: 0.82, cy: 0.3, r: 0.7},
          element('stop', {offset: 0, 'stop-color': '#FFFFFF', 'stop-opacity': 0.28}) +
            element('stop', {offset: 1, 'stop-color': '#FFFFFF', 'stop-opacity': 0}),
        ),
    ),
    rectangle(0, 0, width, height, 'url(#stage)'),
    ...stripes,
    rectangle(0, 0, width, height, 'url(#glow)'),
  ].join('');
}
