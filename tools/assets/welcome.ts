/*
 * Builds the slides of the welcome screen: two Lottie animations and two static SVG images, all
 * computed when the module loads. Times are frame numbers, and in the picks animation nearly all
 * of them derive from the `tapFrame` of the players. Layers, and the shapes within a layer, are
 * listed from front to back, so the background comes last. The SVG images are painted in the
 * opposite order, with the background first. Both kinds share the palette and repeat the same
 * heading and stripes, so that the slides look alike.
 */
import {
  createAnimation,
  createCircle,
  createLayer,
  createPath,
  createRectangle,
  createText,
  type AnimatedValue,
} from './lottie';
import type {SvgImage} from './images';

const colors = {
  background: '#121212',
  tile: '#262626',
  stripe: '#191C20',
  text: '#FFFFFF',
  muted: '#A1A1A1',
  border: '#616161',
  blue: '#64C1ED',
  button: '#0A7AFF',
  green: '#00C11D',
  gold: '#FADA19',
  darkGold: '#D99A0B',
};

/**
 * The baselines 190 and 276 and the font sizes 128 and 50 are repeated in `createImage`. Change
 * them in both places, or headings will jump between slides.
 */
const createHeading = (width: number, title: string, subtitle: string) =>
  createLayer([
    createText([width / 2, 190], 128, title, colors.text),
    createText([width / 2, 276], 50, subtitle, colors.muted),
  ]);

/** Creates the background, which is dark in all editions. */
const createBackground = (width: number, height: number) =>
  createLayer([
    createPath(`M${width - 230} 0 L${width - 110} 0 L190 ${height} L70 ${height} Z`, {fill: colors.stripe}),
    createPath(`M${width - 90} 0 L${width - 60} 0 L240 ${height} L210 ${height} Z`, {fill: colors.stripe}),
    createRectangle([width / 2, height / 2], [width, height], {fill: colors.background}, 48),
  ]);

/** Scales a layer up at the given frame, with a slight overshoot. */
const createPopUp = (frame: number): AnimatedValue => ({
  [frame]: [60, 60],
  [frame + 6]: [108, 108],
  [frame + 12]: [100, 100],
});

/**
 * Fades that use the default `end` start at `fadeStart`, 285, and are done 8 frames later, at 293.
 * The bottom button moves back until `fadeEnd`, 310, when it is already invisible. The frames left
 * until 321 show the unselected state again.
 */
const picksAnimation = {width: 978, height: 1616, frames: 321, fadeStart: 285, fadeEnd: 310};

/** Fades a layer in at `start` and out at `end`. */
const createFade = (start: number, end = picksAnimation.fadeStart): AnimatedValue => ({
  0: 0,
  [start]: 0,
  [start + 4]: 100,
  [end]: 100,
  [end + 8]: 0,
});

/**
 * Adds the position of the button that the finger taps: 648 for MORE and 822 for LESS, the same
 * values as for the unselected buttons. Rows are 276 apart, so cards with a height of 244 leave
 * gaps of 32. The taps have to stay in ascending order, because each label at the bottom lasts
 * until the next tap.
 */
const players = [
  {name: 'A. MORGAN', line: '24.5 Points', jerseyColor: '#D34D13', isMore: true, tapFrame: 45},
  {name: 'J. REED', line: '6.5 Assists', jerseyColor: '#595FAA', isMore: false, tapFrame: 105},
  {name: 'S. OKORO', line: '81.5 Yards', jerseyColor: '#07B092', isMore: true, tapFrame: 165},
].map((player, index) => ({...player, y: 470 + index * 276, x: player.isMore ? 648 : 822}));

/**
 * Coordinates are relative to the button's center, since the layer supplies the position. Selected
 * and unselected buttons share this label, so the text doesn't move when one replaces the other.
 */
const createButtonLabel = (isMore: boolean, color: string) => [
  createText([0, 34], 40, isMore ? 'MORE' : 'LESS', color),
  createPath(isMore ? 'M-16 -14 L0 -34 L16 -14' : 'M-16 -34 L0 -14 L16 -34', {stroke: color, strokeWidth: 7}),
];
/**
 * Selected buttons cover the unselected ones beneath them, so both need this size. The centers are
 * 174 apart, which leaves a gap of 18 between MORE and LESS.
 */
const buttonSize: [number, number] = [156, 132];

/** Animates a finger that picks three players. The multiplier increases with each pick. */
function createPicksAnimation() {
  const {width, height, frames, fadeStart, fadeEnd} = picksAnimation;
  // Matched with `players` by index, so there can't be more texts than players.
  const buttonTexts = ['1 PICK', '2 PICKS  ·  3.4x', '3 PICKS  ·  6.2x'];
  const [first, , last] = players;
  // Two equal positions per player hold the finger still around the tap. For the first player, it
  // rests at 668 510 from frame 37 to 57, then travels until frame 97 to the second. The offset of
  // 20 and 40 keeps it below and to the right of the button's center.
  const fingerPositions = Object.fromEntries(
    players.flatMap(({x, y, tapFrame}) => [
      [tapFrame - 8, [x + 20, y + 40]],
      [tapFrame + 12, [x + 20, y + 40]],
    ]),
  );
  // The finger shrinks to 78% exactly at the tap, when the selected button starts to pop up. For
  // the tap at frame 45, it shrinks from 39 and is back at full size at 53.
  const fingerScales = Object.fromEntries(
    players.flatMap(({tapFrame}) => [
      [tapFrame - 6, [100, 100]],
      [tapFrame, [78, 78]],
      [tapFrame + 8, [100, 100]],
    ]),
  );
  // The finger is the first layer, so it passes over everything else, and its opacity of at most
  // 55 lets the buttons show through. It is invisible from frame 199, before it gets back to its
  // starting point at 210. The bottom button then pulses twice, from 195 to 243.
  return createAnimation({
    name: 'welcomePicks',
    width,
    height,
    frames,
    layers: [
      // The finger.
      createLayer([createCircle([0, 0], 96, {fill: '#FFFFFF'})], {
        position: {0: [760, 1500], ...fingerPositions, [last!.tapFrame + 45]: [760, 1500]},
        scale: {0: [100, 100], ...fingerScales},
        opacity: {
          [first!.tapFrame - 30]: 0,
          [first!.tapFrame - 10]: 55,
          [last!.tapFrame + 14]: 55,
          [last!.tapFrame + 34]: 0,
        },
      }),
      // Labels of the button at the bottom, one for each number of picks.
      ...buttonTexts.map((text, index) => {
        const {tapFrame} = players[index]!;
        // Consecutive labels overlap briefly in the same place. The first fades out from frame 105
        // to 113, while the second fades in from 109 to 113. The last has no next player, so it
        // stays until `fadeStart`.
        return createLayer([createText([0, 24], 68, text, colors.text)], {
          position: [width / 2, 1362],
          scale: createPopUp(tapFrame + 4),
          opacity: createFade(tapFrame + 4, players[index + 1]?.tapFrame ?? fadeStart),
        });
      }),
      // The button at the bottom.
      createLayer([createRectangle([0, 0], [858, 164], {fill: colors.button}, 82)], {
        position: {
          [first!.tapFrame]: [width / 2, 1392],
          [first!.tapFrame + 14]: [width / 2, 1362],
          [fadeStart]: [width / 2, 1362],
          [fadeEnd]: [width / 2, 1392],
        },
        scale: {
          [last!.tapFrame + 30]: [100, 100],
          [last!.tapFrame + 42]: [105, 105],
          [last!.tapFrame + 54]: [100, 100],
          [last!.tapFrame + 66]: [105, 105],
          [last!.tapFrame + 78]: [100, 100],
        },
        opacity: createFade(first!.tapFrame),
      }),
      // The selected buttons.
      ...players.map(({x, y, isMore, tapFrame}) =>
        createLayer(
          [
            ...createButtonLabel(isMore, colors.background),
            createRectangle([0, 0], buttonSize, {fill: colors.blue}, 16),
          ],
          {
            position: [x, y],
            scale: createPopUp(tapFrame),
            opacity: createFade(tapFrame),
          },
        ),
      ),
      // Unselected buttons.
      ...players.flatMap(({y}) =>
        [true, false].map(isMore =>
          createLayer(
            [
              ...createButtonLabel(isMore, colors.text),
              createRectangle([0, 0], buttonSize, {fill: colors.tile, stroke: colors.border}, 16),
            ],
            {position: [isMore ? 648 : 822, y]},
          ),
        ),
      ),
      // The players.
      ...players.map(({name, line, jerseyColor, y}) =>
        createLayer(
          [
            createCircle([-330, -34], 74, {fill: '#E0B08C'}),
            createShoulders(jerseyColor),
            createCircle([-330, 0], 172, {fill: '#3A3A3A'}),
            createText([-222, -6], 50, name, colors.text, 'start'),
            createText([-222, 52], 42, line, colors.muted, 'start'),
            createRectangle([0, 0], [858, 244], {fill: colors.tile}, 28),
          ],
          {position: [width / 2, y]},
        ),
      ),
      createLayer([createText([width / 2, 1520], 46, 'Every pick raises your multiplier', colors.muted)]),
      createHeading(width, 'MORE OR LESS?', 'Pick your players and take a side'),
      createBackground(width, height),
    ],
  });
}

/** Draws a player's shoulders, which fill the lower part of the circle behind them. */
const createShoulders = (color: string) =>
  createPath(
    'M-394 57 C-390 22 -366 8 -330 8 C-294 8 -270 22 -266 57 C-282 75 -305 86 -330 86 C-355 86 -378 75 -394 57 Z',
    {fill: color},
  );

/**
 * The center is half the width, 487.5, and is shared by the trophy, the circle and the rays. The
 * cast keeps it a pair instead of an array of any length.
 */
const winningsAnimation = {width: 975, height: 1600, frames: 90, center: [487.5, 840] as [number, number]};
/**
 * Sets both the spacing of the rays and how far they turn per loop. With 12 rays, that is 30
 * degrees for each, so the last frame looks like the first.
 */
const rayCount = 12;

/** Animates a trophy with rotating rays and falling coins, in a loop. */
function createWinningsAnimation() {
  const {width, height, frames, center} = winningsAnimation;
  const [x, y] = center;
  // Movements that go out and back turn around here, at frame 45, and end with their initial
  // value, so the loop restarts without a jump.
  const middleFrame = frames / 2;
  // Creates one triangle per ray, with its tip at the layer's origin, and joins them into a single
  // path.
  const rays = Array.from({length: rayCount}, (_, index) => {
    const getCorner = (offset: number) => {
      // The angle runs clockwise from the top, hence sine for x and negative cosine for y, which
      // points down. An offset of 0.22 is 6.6 degrees, so a ray is 13.2 degrees wide. The first
      // ray's right corner is at 80.5 -695.4.
      const angle = ((index + offset) / rayCount) * 2 * Math.PI;
      return `${(Math.sin(angle) * 700).toFixed(1)} ${(-Math.cos(angle) * 700).toFixed(1)}`;
    };
    return `M0 0 L${getCorner(-0.22)} L${getCorner(0.22)} Z`;
  }).join(' ');
  // Horizontal position, first frame and size. A coin falls for 56 frames, so it has to start by
  // frame 34 to finish within the 90 frames of the loop, as the latest one does.
  const coins = [
    [170, 0, 62],
    [330, 24, 48],
    [655, 10, 54],
    [810, 30, 66],
    [90, 34, 44],
    [890, 4, 46],
  ] as const;
  // Coins are transparent at both ends of their fall, which hides their jump back to the top. The
  // rays turn at a constant speed, since easing would make them slow down at each restart.
  return createAnimation({
    name: 'welcomeWinnings',
    width,
    height,
    frames,
    layers: [
      createHeading(width, 'GET PAID', 'If your picks hit, you win'),
      // The falling coins.
      ...coins.map(([coinX, startFrame, size]) =>
        createLayer(
          [
            createText([0, size * 0.31], size * 0.9, '$', colors.darkGold),
            createCircle([0, 0], size * 1.25, {fill: colors.gold}),
            createCircle([0, 6], size * 1.5, {fill: colors.darkGold}),
          ],
          {
            position: {[startFrame]: [coinX, 380], [startFrame + 56]: [coinX, 1240]},
            rotation: {[startFrame]: -30, [startFrame + 56]: 40},
            opacity: {
              [startFrame]: 0,
              [startFrame + 10]: 100,
              [startFrame + 42]: 100,
              [startFrame + 56]: 0,
            },
            isLinear: true,
          },
        ),
      ),
      // The trophy.
      createLayer(
        [
          createPath(
            'M0 -190 L24 -132 L86 -127 L39 -86 L53 -25 L0 -58 L-53 -25 L-39 -86 L-86 -127 L-24 -132 Z',
            {
              fill: '#FFF3A6',
            },
          ),
          createPath('M-170 -260 L170 -260 L170 -120 C170 20 90 90 0 90 C-90 90 -170 20 -170 -120 Z', {
            fill: colors.gold,
          }),
          createPath('M-160 -210 L-262 -210 C-262 -90 -220 -30 -120 -16', {
            stroke: colors.darkGold,
            strokeWidth: 34,
          }),
          createPath('M160 -210 L262 -210 C262 -90 220 -30 120 -16', {
            stroke: colors.darkGold,
            strokeWidth: 34,
          }),
          createRectangle([0, 140], [56, 130], {fill: colors.darkGold}),
          createRectangle([0, 226], [250, 66], {fill: colors.gold}, 14),
        ],
        {position: {0: [x, y], [middleFrame]: [x, y - 26], [frames]: [x, y]}},
      ),
      createLayer(
        [
          createText([40, 24], 68, 'PAID OUT', colors.text),
          createPath('M-176 2 L-156 24 L-118 -20', {stroke: colors.text, strokeWidth: 12}),
          createRectangle([0, 0], [560, 156], {fill: colors.green}, 78),
        ],
        {position: [x, 1390], scale: {0: [100, 100], [middleFrame]: [105, 105], [frames]: [100, 100]}},
      ),
      // The circle behind the trophy.
      createLayer([createCircle([0, 0], 640, {fill: '#2B2510'})], {
        position: [x, y],
        scale: {0: [100, 100], [middleFrame]: [108, 108], [frames]: [100, 100]},
      }),
      // The rotating rays.
      createLayer([createPath(rays, {fill: '#1F1C10'})], {
        position: [x, y],
        rotation: {0: 0, [frames]: 360 / rayCount},
        isLinear: true,
      }),
      createBackground(width, height),
    ],
  });
}

/**
 * These calls have to stay below `createShoulders`, `winningsAnimation` and `rayCount`. The
 * functions above read those constants when they run, and reading a constant before its
 * declaration has been evaluated throws.
 */
export const welcomeAnimations = {
  welcomePicks: createPicksAnimation(),
  welcomeWinnings: createWinningsAnimation(),
};

/**
 * The stripes are those of `createBackground` for a width of 978, where 978 - 230 gives 748.
 * `shapes` inherits the font and the centered text from the group, so text at x = 489 is in the
 * middle. The strings are inserted as markup, so a character such as & has to be escaped.
 */
const createImage = (title: string, subtitle: string, shapes: string): SvgImage => ({
  width: 978,
  height: 1616,
  viewBox: '0 0 978 1616',
  shapes: `<clipPath id="card"><rect width="978" height="1616" rx="48"/></clipPath>
    <g clip-path="url(#card)" font-family="Name" text-anchor="middle">
      <rect width="978" height="1616" fill="${colors.background}"/>
      <path d="M748 0h120L190 1616H70zM888 0h30L240 1616H210z" fill="${colors.stripe}"/>
      <text x="489" y="190" font-size="128" fill="${colors.text}">${title}</text>
      <text x="489" y="276" font-size="50" fill="${colors.muted}">${subtitle}</text>
      ${shapes}
    </g>`,
});

/**
 * `x` and `y` are the tile's center. Tiles are 410 wide, so centers at 264 and 714 leave a gap of
 * 40 and margins of 59 on both sides. `ball` has to be drawn around its own origin, which is moved
 * up by 34 to make room for the name.
 */
const renderTile = (x: number, y: number, name: string, ball: string) => `
  <g transform="translate(${x} ${y})">
    <rect x="-205" y="-205" width="410" height="410" rx="28" fill="${colors.tile}"/>
    <g transform="translate(0 -34)">${ball}</g>
    <text y="164" font-size="46" fill="${colors.text}">${name}</text>
  </g>`;

/**
 * Leaves out the stroke color, which each ball sets next to it.
 */
const seamAttributes = `fill="none" stroke-linecap="round" stroke-width="9"`;
/**
 * Circles without a center sit at the origin, as `renderTile` expects. The curved seams of the
 * basketball and baseball end on the edge: -74 -73 is about 104 from the center, the ball's
 * radius.
 */
const balls = {
  football: `<g transform="rotate(-30)"><path d="M-138 0Q0-150 138 0 0 150-138 0z" fill="#8A4B23"/>
    <path d="M-56 0H56M-36-16v32M-12-16v32M12-16v32M36-16v32" stroke="#fff" ${seamAttributes}/></g>`,
  basketball: `<circle r="104" fill="#E0702A"/>
    <path d="M-104 0H104M0-104V104M-74-73Q-16 0-74 73M74-73Q16 0 74 73" stroke="#2A1608" ${seamAttributes}/>`,
  baseball: `<circle r="104" fill="#F4F1EA"/><path d="M-72-75Q-14 0-72 75M72-75Q14 0 72 75" stroke="#D2382F" ${seamAttributes}/>`,
  soccer: `<circle r="104" fill="#F4F1EA"/><path d="M0-40l38 28-14 45h-48l-14-45z" fill="#222"/>
    <path d="M0-40v-60M38-12l58-20M24 33l36 50M-24 33l-36 50M-38-12l-58-20" stroke="#222" ${seamAttributes}/>`,
};

/** Static images for the welcome screen. */
export const welcomeImages = {
  'Welcome-CFL': createImage(
    'EVERY SEASON',
    'From kickoff to the last pitch',
    renderTile(264, 580, 'FOOTBALL', balls.football) +
      renderTile(714, 580, 'BASKETBALL', balls.basketball) +
      renderTile(264, 1030, 'BASEBALL', balls.baseball) +
      renderTile(714, 1030, 'SOCCER', balls.soccer) +
      `<text x="489" y="1400" font-size="60" fill="${colors.blue}">AND MORE</text>
       <text x="489" y="1476" font-size="46" fill="${colors.muted}">Mix leagues in one entry</text>`,
  ),
  'Welcome-States': createImage(
    'IN YOUR STATE',
    'We show the games you can play there',
    `<g fill="none" stroke="${colors.border}" stroke-width="5">
       <ellipse cx="489" cy="1130" rx="360" ry="104"/><ellipse cx="489" cy="1130" rx="240" ry="66"/>
       <ellipse cx="489" cy="1130" rx="120" ry="30"/>
     </g>
     <path d="M489 1130C420 980 259 880 259 700a230 230 0 0 1 460 0c0 180-161 280-230 430z" fill="${colors.button}"/>
     <path d="M489 1130C420 980 259 880 259 700a230 230 0 0 1 230-230z" fill="${colors.blue}" opacity="0.35"/>
     <circle cx="489" cy="700" r="138" fill="${colors.text}"/>
     <path d="M424 704l46 48 90-98" fill="none" stroke="${colors.green}" stroke-width="30" stroke-linecap="round" stroke-linejoin="round"/>
     <text x="489" y="1400" font-size="60" fill="${colors.blue}">NO SURPRISES</text>
     <text x="489" y="1476" font-size="46" fill="${colors.muted}">We check your location before you pay</text>`,
  ),
};
