/*
 * Builds SVG markup as strings and collects it in one record that maps image names to drawings
 * with a size and a view box. Small helpers return fragments in local coordinates, and their
 * callers place these with offsets or transforms. The win drawings also pass through a wrapper
 * that adds the glow, the sparkles and the gradients they refer to by id. Everything is computed
 * while the module loads, so constants must stand above the code that uses them.
 */
import {Random} from '../../sandbox/world/random';
import type {SvgImage} from './images';
import {renderOwl} from './owl';
import {renderText} from './shapes';

/**
 * Clockwise from the slice under the pointer. There must be eight entries, because `renderWheel`
 * gives each one a fixed 45° and 8 × 45 = 360. Neighbors differ in color, including the last and
 * first, which also touch.
 */
const sliceColors = ['#7C3AED', '#0E7490', '#C026D3', '#3B4A5E', '#F97316', '#0E7490', '#7C3AED', '#3B4A5E'];

/** Renders a wheel that is centered at the origin. */
const renderWheel = (radius: number, pointerColor: string) => {
  // A slice spans π/4 and is drawn symmetrically around the upward axis, so its corners lie π/8 to
  // either side. For radius 62, they are at about (±23.7, -57.3), which is exactly on the circle
  // that the arc follows.
  const halfWidth = radius * Math.sin(Math.PI / 8);
  const height = radius * Math.cos(Math.PI / 8);
  // The same upright slice is reused with a different rotation: index 0 stays under the pointer,
  // and index 2 is turned by 90° to the right.
  const slices = sliceColors.map(
    (color, index) =>
      `<path transform="rotate(${index * 45})" d="M0 0L${-halfWidth} ${-height}A${radius} ${radius} 0 0 1 ${halfWidth} ${-height}z" fill="${color}" stroke="#0B0F14" stroke-width="1"/>`,
  );
  // Later shapes cover earlier ones: the slices hide all but the rim of the two discs, the hub
  // hides the slices' tips, and the pointer comes last. For radius 62, the rim reaches 67, and the
  // pointer runs from y = -72 down to its tip at -48.
  return `
    <circle r="${radius + 5}" fill="#3A3A3A"/><circle r="${radius + 2}" fill="#0B0F14"/>${slices.join('')}
    <circle r="${radius * 0.3}" fill="#050505"/>
    <path d="M-7 ${-radius - 10}H7L0 ${-radius + 14}z" fill="${pointerColor}"/>`;
};

/**
 * `accent` fills the button of a pick and `onAccent` is the text on it, so the two need contrast.
 * `text` also colors the wheel's pointer.
 */
type Colors = {card: string; text: string; muted: string; accent: string; onAccent: string};

/**
 * `y` is the top edge of the card, and the other vertical positions are offsets from it, so a card
 * moves as a whole. The side's label is placed at x = 169, the middle of the button: 142 + 54 / 2.
 */
const renderPick = (colors: Colors, y: number, name: string, line: string, side: string) => `
  <rect x="8" y="${y}" width="196" height="58" rx="8" fill="${colors.card}"/>
  <g transform="translate(36 ${y + 34})" fill="${colors.muted}"><circle cy="-9" r="8"/><path d="M-16 16a16 13 0 0 1 32 0z"/></g>
  ${renderText(60, y + 26, 15, colors.text, name, 'start')}${renderText(60, y + 43, 12, colors.muted, line, 'start')}
  <rect x="142" y="${y + 15}" width="54" height="28" rx="5" fill="${colors.accent}"/>
  ${renderText(169, y + 34, 13, colors.onAccent, side)}`;

/**
 * The size is three times the view box, so both must change together to keep the proportions. The
 * cards are 58 high and start at 22 and 90, which leaves a gap of 10. They end at x = 204, and the
 * wheel's rim starts at 276 - 67 = 209.
 */
const createPicksAndWheel = (colors: Colors): SvgImage => ({
  width: 1056,
  height: 510,
  viewBox: '0 0 352 170',
  shapes: `
    ${renderPick(colors, 22, 'A. MORGAN', '24.5 Points', 'OVER')}
    ${renderPick(colors, 90, 'J. REED', '6.5 Assists', 'UNDER')}
    <g transform="translate(276 90)">${renderWheel(62, colors.text)}</g>`,
});

const random = new Random('nebula');
const stars = Array.from({length: 110}, () => {
  // The ranges for x and y match the view box of the `nebula` image. Dividing integers by ten
  // gives steps of 0.1: a draw of 7 becomes a radius of 0.7.
  const [x, y, size] = [random.integer(0, 375), random.integer(0, 812), random.integer(3, 11) / 10];
  return `<circle cx="${x}" cy="${y}" r="${size}" fill="#fff" opacity="${random.integer(2, 8) / 10}"/>`;
});
/**
 * Columns are x, y, radius, color and opacity at the center, from where the cloud fades to
 * transparent at its edge. The index links a shape to its gradient, so entries can be reordered,
 * but `nebula` must output both parts.
 */
const clouds = [
  [300, 90, 250, '#5B21B6', 0.75],
  [40, 260, 230, '#0E7490', 0.5],
  [330, 480, 260, '#9D174D', 0.5],
  [90, 640, 300, '#3730A3', 0.75],
].map(([x, y, radius, color, opacity], index) => ({
  gradient: `<radialGradient id="cloud${index}"><stop stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`,
  shape: `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#cloud${index})"/>`,
}));

/** Creates an image for a win. In the app, a drawer covers its bottom fifth. */
const createWinImage = (shapes: string): SvgImage => ({
  width: 360,
  height: 360,
  viewBox: '0 0 100 100',
  shapes: `
    <defs>
      <radialGradient id="glow"><stop stop-color="#FDE68A" stop-opacity=".55"/><stop offset="1" stop-color="#FDE68A" stop-opacity="0"/></radialGradient>
      <linearGradient id="gold" x2="1" y2="1"><stop stop-color="#FFF3B0"/><stop offset=".45" stop-color="#FACC15"/><stop offset="1" stop-color="#B45309"/></linearGradient>
      <linearGradient id="ice" x2="1" y2="1"><stop stop-color="#E0F7FF"/><stop offset=".5" stop-color="#38BDF8"/><stop offset="1" stop-color="#1D4ED8"/></linearGradient>
      <linearGradient id="fire" x2="0" y2="1"><stop stop-color="#FDE047"/><stop offset=".5" stop-color="#FB923C"/><stop offset="1" stop-color="#DC2626"/></linearGradient>
      <linearGradient id="steel" x2="1" y2="0"><stop stop-color="#F8FAFC"/><stop offset="1" stop-color="#94A3B8"/></linearGradient>
    </defs>
    <circle cx="50" cy="46" r="50" fill="url(#glow)"/>${shapes}${[
      [12, 22, 5],
      [88, 14, 6],
      [84, 60, 4],
      [10, 62, 4],
    ]
      .map(
        ([x, y, size]) =>
          `<path transform="translate(${x} ${y}) scale(${size})" d="M0 -1Q.15 -.15 1 0Q.15 .15 0 1Q-.15 .15 -1 0Q-.15 -.15 0 -1z" fill="#fff"/>`,
      )
      .join('')}`,
});

/** Returns the path data of a five-pointed star that is centered at the origin, without the initial `M`. */
const getStarPath = (radius: number) =>
  Array.from({length: 10}, (_, index) => {
    // Even indexes are the outer points and odd ones the notches between them, at 48% of the
    // radius.
    const distance = index % 2 ? radius * 0.48 : radius;
    // Steps of 36°, clockwise from the top, which is why x uses the sine and y the negative cosine
    // below. With radius 11, index 0 gives `0.00 -11.00` and index 1 gives `3.10 -4.27`.
    const angle = (index * Math.PI) / 5;
    return `${(distance * Math.sin(angle)).toFixed(2)} ${(-distance * Math.cos(angle)).toFixed(2)}`;
  }).join('L');

/**
 * The dark ellipse, 4 lower, looks like the coin's edge. In a stack, coins are 10 apart and must
 * be listed from the bottom up, because later ones cover earlier ones.
 */
const renderCoin = (x: number, y: number) => `
  <ellipse cx="${x}" cy="${y + 4}" rx="17" ry="7" fill="#92400E"/>
  <ellipse cx="${x}" cy="${y}" rx="17" ry="7" fill="url(#gold)" stroke="#B45309" stroke-width="1"/>`;

/** Star on the owl's headband. Replaces the logo in images that several editions share. */
const badge = `<path transform="translate(12.5 13)" d="M${getStarPath(11)}z" fill="#FACC15"/>`;

/**
 * Drawn for the 100 × 100 view box of `createWinImage`, which also defines the gradients behind
 * `url(#gold)` and the like. A new gradient id must be added there. The keys become part of the
 * image names.
 */
const winShapes = {
  owl: `<g transform="translate(-28.75 3) scale(.21)">${renderOwl(badge)}</g>`,
  trophy: `
    <path d="M30 20H13c0 19 7 28 21 31v-7c-9-3-13-9-14-17h10zM70 20h17c0 19-7 28-21 31v-7c9-3 13-9 14-17H70z" fill="#CA8A04"/>
    <path d="M28 12h44v24c0 17-9 28-22 28S28 53 28 36z" fill="url(#gold)"/>
    <path d="M45 62h10v12h12v12H33V74h12z" fill="#B45309"/>
    <path transform="translate(50 35)" d="M${getStarPath(12)}z" fill="#FFF7D6"/>`,
  crown: `
    <path d="M14 70L10 28L32 46L50 14L68 46L90 28L86 70z" fill="url(#gold)" stroke="#B45309" stroke-width="1.5" stroke-linejoin="round"/>
    <path d="M14 70H86V80H14z" fill="#B45309"/>
    ${[10, 50, 90].map(x => `<circle cx="${x}" cy="${x === 50 ? 13 : 27}" r="5" fill="#F43F5E"/>`).join('')}
    <path d="M50 48L58 58L50 68L42 58z" fill="#38BDF8"/><circle cx="27" cy="60" r="4" fill="#F43F5E"/><circle cx="73" cy="60" r="4" fill="#F43F5E"/>`,
  diamond: `
    <path d="M26 18H74L92 40L50 86L8 40z" fill="url(#ice)"/>
    <path d="M26 18L34 40L50 18L66 40L74 18L50 18z" fill="#fff" opacity=".45"/>
    <path d="M8 40H34L50 86z" fill="#fff" opacity=".22"/><path d="M66 40H92L50 86z" fill="#1E3A8A" opacity=".35"/>`,
  rocket: `
    <g transform="rotate(32 50 48)">
      <path d="M40 68C40 84 48 92 50 98C52 92 60 84 60 68z" fill="url(#fire)"/>
      <path d="M34 50L20 66V76L36 68zM66 50L80 66V76L64 68z" fill="#DC2626"/>
      <path d="M50 4C66 18 70 44 64 70H36C30 44 34 18 50 4z" fill="url(#steel)"/>
      <path d="M50 4C57 10 61 17 63.500 25H36.500C39 17 43 10 50 4z" fill="#F43F5E"/>
      <circle cx="50" cy="38" r="8.500" fill="#1E3A8A"/><circle cx="50" cy="38" r="6" fill="url(#ice)"/>
    </g>`,
  star: `
    <path transform="translate(50 46) rotate(8)" d="M${getStarPath(42)}z" fill="url(#gold)" stroke="#B45309" stroke-width="2" stroke-linejoin="round"/>
    <path transform="translate(50 46) rotate(8)" d="M${getStarPath(24)}z" fill="#FFF7D6" opacity=".7"/>`,
  coins: [
    [30, 74],
    [70, 74],
    [30, 64],
    [70, 64],
    [30, 54],
    [70, 54],
    [70, 44],
    [50, 78],
    [50, 68],
    [50, 58],
    [50, 48],
    [50, 38],
    [50, 28],
  ]
    .map(([x, y]) => renderCoin(x!, y!))
    .join(''),
  medal: `
    <path d="M26 4H44L56 40H40z" fill="#1D4ED8"/><path d="M74 4H56L44 40H60z" fill="#3B82F6"/>
    <circle cx="50" cy="56" r="27" fill="#B45309"/><circle cx="50" cy="55" r="26" fill="url(#gold)"/>
    <circle cx="50" cy="55" r="19" fill="none" stroke="#B45309" stroke-width="1.500"/>
    ${renderText(50, 67, 34, '#92400E', '1')}`,
  flame: `
    <path d="M54 4C58 22 84 32 84 58C84 78 68 90 50 90C32 90 16 78 16 58C16 44 25 36 29 24C34 30 36 34 37 40C46 32 54 20 54 4z" fill="url(#fire)"/>
    <path d="M52 40C54 52 68 56 68 70C68 81 60 88 50 88C40 88 32 81 32 71C32 62 38 58 40 51C44 55 45 57 46 60C50 55 52 48 52 40z" fill="#FDE047"/>`,
};

/**
 * The keys are the image names; `trophy`, for example, ends up as `winStateImages/trophy`. The
 * first two images share one drawing in a dark and a light palette. `nebula` is 1.5 times its view
 * box, with 562.5 rounded up, and paints its background first, then clouds, then stars.
 */
export const wheelImages: {[name: string]: SvgImage} = {
  wheels_pick_selection: createPicksAndWheel({
    card: '#121212',
    text: '#FFFFFF',
    muted: '#A1A1A1',
    accent: '#64C1ED',
    onAccent: '#121212',
  }),
  wheelsTessel: createPicksAndWheel({
    card: '#E9EAEC',
    text: '#171A1D',
    muted: '#7E8084',
    accent: '#EFB426',
    onAccent: '#171A1D',
  }),
  nebula: {
    width: 563,
    height: 1218,
    viewBox: '0 0 375 812',
    shapes: `<defs>${clouds.map(({gradient}) => gradient).join('')}</defs><rect width="375" height="812" fill="#070612"/>${clouds
      .map(({shape}) => shape)
      .join('')}${stars.join('')}`,
  },
  ...Object.fromEntries(
    Object.entries(winShapes).map(([name, shapes]) => [`winStateImages/${name}`, createWinImage(shapes)]),
  ),
};
