/*
 * Builds the mascot as a string of SVG markup, painted from back to front: tufts, body, headband
 * with light and shade, badge, belly, eyes, beak and wings. The tufts, eyes and wings are written
 * once for the left half and mirrored around x = 375. Two clip paths, the body's outline and an
 * ellipse for the belly, trim parts that overshoot their edges. `renderOwl` assembles everything
 * around a given badge, and `owl` is the result with the logo in white.
 */
import {renderZarnLogo} from './shapes';

const feathers = {base: '#CF7A2E', shade: '#A4561F', dark: '#7A3B14'};
const cream = {base: '#FFEBCD', shade: '#F3C98F'};
const amber = {base: '#FFC420', shade: '#F28A00'};
const headbandColor = '#E2304E';
const darkBlue = '#101D3A';
const white = '#FFFFFF';

/** Renders shapes for the left half of the image, and mirrors them for the right half. */
const renderBothSides = (shapes: string) =>
  `${shapes}<g transform="translate(750 0) scale(-1 1)">${shapes}</g>`;

const renderLine = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;

/**
 * The stroke has the color of the fill, so it rounds the corners and extends the shape by 3 units,
 * half its width.
 */
const renderFeather = (path: string, color: string) =>
  `<path d="${path}" fill="${color}" stroke="${color}" stroke-width="6" stroke-linejoin="round"/>`;

/**
 * Serves both as the filled outline and as the clip path for the headband and lighting. It ends at
 * y = 404, below the image's height of 375, so the flat lower edge stays out of sight.
 */
const body =
  'M375 34C470 34 540 116 540 218C540 292 534 344 520 404H230C216 344 210 292 210 218C210 116 280 34 375 34z';

/**
 * The roots, such as 306 66 and 256 114, lie inside the body, which is painted later and covers
 * them.
 */
const tuft =
  renderFeather(
    'M306 66C286 38 256 20 216 10C216 26 220 40 226 52L218 54C224 78 238 100 256 114z',
    feathers.dark,
  ) + renderFeather('M314 64C296 44 270 32 238 26C244 50 256 74 274 92z', feathers.base);

/**
 * The ends at x = 190 and 560 lie outside the body, which spans 210 to 540, so the clip path cuts
 * the band along the outline.
 */
const headband =
  // The first line is the headband's shadow.
  renderLine('M190 150Q375 50 560 150', feathers.dark, 46) +
  renderLine('M190 143Q375 43 560 143', headbandColor, 46);

const lightPath =
  'M375 34C280 34 200 124 200 222C200 292 206 344 220 404H256C240 344 234 292 234 226C234 140 290 60 375 34z';
const shadePath = 'M430 30C550 130 536 300 478 404H570V30z';

/**
 * Each arc is 20 units wide, so starting from 365 centers the unshifted rows on 375. The middle
 * row moves by 18, half the spacing of 36, so that its arcs sit between those above and below.
 */
const bellyFeathers = [310, 335, 360]
  .flatMap((y, row) => [-90, -54, -18, 18, 54, 90].map(x => `M${365 + x + (row % 2) * 18} ${y}q10 13 20 0`))
  .join('');

/**
 * The lighter disc is smaller by 4 and lower by 4. Both discs therefore end at y = 232, and the
 * darker one shows as a crescent at the top, from 136 to 144.
 */
const eye = `
  <circle cx="319" cy="184" r="54" fill="${darkBlue}"/>
  <circle cx="319" cy="184" r="48" fill="${amber.shade}"/>
  <circle cx="319" cy="188" r="44" fill="${amber.base}"/>
  <circle cx="325" cy="186" r="31" fill="${darkBlue}"/>`;

/** Renders the light reflections in one eye. They aren't mirrored, because the light comes from one side. */
const renderReflections = (x: number) => `
  <circle cx="${x}" cy="174" r="11" fill="${white}"/>
  <circle cx="${x + 24}" cy="200" r="5" fill="${white}" opacity=".8"/>`;

const wing = `
  <path d="M262 232C226 218 190 226 164 244C150 254 156 270 170 268C160 280 170 294 184 290C180 304 194 316 208 308C222 330 256 322 268 286C276 262 276 240 262 232z" fill="${feathers.shade}"/>
  ${renderLine('M170 268C182 260 196 257 208 258M184 290C194 282 204 279 216 279', feathers.dark, 5)}`;

/**
 * Renders the upper half of the mascot, centered in a 750 by 375 image. `badge` is a 25 by 25 shape on the headband.
 */
export const renderOwl = (badge: string) => `
  <defs>
    <clipPath id="owl"><path d="${body}"/></clipPath>
    <clipPath id="belly"><ellipse cx="375" cy="376" rx="98" ry="92"/></clipPath>
  </defs>
  ${renderBothSides(tuft)}
  <path d="${body}" fill="${feathers.base}"/>
  <g clip-path="url(#owl)">
    ${headband}
    <path d="${lightPath}" fill="#FFC57D" opacity=".5"/>
    <path d="${shadePath}" fill="#3A1230" opacity=".28"/>
  </g>
  <g transform="translate(358 76) scale(1.36)">${badge}</g>
  <g clip-path="url(#belly)">
    <path d="M270 280H480V380H270z" fill="${cream.base}"/>
    ${renderLine(bellyFeathers, cream.shade, 7)}
  </g>
  ${renderBothSides(`<circle cx="317" cy="190" r="78" fill="${feathers.shade}"/>`)}
  ${renderBothSides(`<circle cx="317" cy="190" r="71" fill="${cream.base}"/>`)}
  ${renderBothSides(eye)}${renderReflections(313)}${renderReflections(415)}
  <path d="M375 202C396 206 398 224 375 256C352 224 354 206 375 202z" fill="${amber.shade}"/>
  <path d="M375 202C361 205 356 214 360 228C366 216 371 210 375 202z" fill="${amber.base}"/>
  ${renderBothSides(wing)}`;

export const owl = renderOwl(renderZarnLogo(white));
