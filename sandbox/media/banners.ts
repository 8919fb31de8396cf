/*
 * Draws banners, tiles, posters and logos as SVG. The artwork is built once when the module loads
 * and goes into design records with texts and colors. Later tables reuse earlier ones, so the
 * order of the constants matters. At request time, the folder selects an entry of `banners`, which
 * fixes the layout and size, and the file name selects the design. The renderers then scale the
 * artwork from its 100-unit canvas to the space they have.
 */
import type {RewardTypes} from '@/constants/schema';
import {wheels} from '../world/wheel';
import {rectangle, circle, createSvg, group, path, createBannerBackground, textElement} from './svg';

// Banner artwork, drawn on a 100 × 100 canvas.

function renderWheelArt() {
  // Slices are proportional to their weights: weights of 1, 3, 4 and 4 add up to 12 and give 30,
  // 90, 120 and 120 degrees.
  const total = wheels.standard.reduce((sum, {weight}) => sum + weight, 0);
  // Angle 0 points to the right, so a quarter turn back starts the first slice at the top. Angles
  // grow clockwise because y points down in SVG.
  let angle = -Math.PI / 2;
  const slices = wheels.standard.map(({weight, color = ''}) => {
    const startAngle = angle;
    angle += (weight / total) * 2 * Math.PI;
    // A point on a circle of radius 44 around the center. The first slice starts at "50.00 6.00".
    const getEdgePoint = (radians: number) =>
      `${(50 + 44 * Math.cos(radians)).toFixed(2)} ${(50 + 44 * Math.sin(radians)).toFixed(2)}`;
    // The first flag of the arc is 0, which selects the shorter way around, so a slice has to stay
    // below half the wheel. The second flag, 1, draws clockwise like the growing angle.
    return path(`M50 50L${getEdgePoint(startAngle)}A44 44 0 0 1 ${getEdgePoint(angle)}z`, color, {
      stroke: '#0B0F14',
      'stroke-width': 1.2,
    });
  });
  // Later shapes cover earlier ones. The disc of radius 48 shows as a rim around the slices of
  // radius 44, and the pointer comes last to stay on top.
  return [
    circle(50, 50, 48, '#F8FAFC'),
    ...slices,
    circle(50, 50, 12, '#0B0F14'),
    circle(50, 50, 7, '#FACC15'),
    path('M42 -2h16l-8 17z', '#F43F5E'),
  ].join('');
}

/**
 * The dots repeat corners of the two ridges: 26,44 and 70,16 are peaks of the back one, and 50,72
 * is the dip in the front one. The flag stands on the peak at 70,16. Change a ridge and these
 * points have to move with it.
 */
const peaksArt =
  path('M-10 96L26 44l18 24 26-52 44 80z', '#FFFFFF', {opacity: 0.2}) +
  path('M-10 96L34 58l16 14 24-34 40 58z', '#FFFFFF', {opacity: 0.35}) +
  [
    [26, 44],
    [50, 72],
    [70, 16],
  ]
    .map(([x, y]) => circle(x!, y!, 5, '#FACC15'))
    .join('') +
  path('M70 16V-6l18 7-18 7z', '#F43F5E');

const arrowsArt =
  path('M26 70V40H12L36 8l24 32H46v30z', '#4ADE80') + path('M54 30v30H40l24 32 24-32H74V30z', '#FB7185');

/**
 * One patch is drawn at the top and rotated around the center in steps of 72 degrees, a fifth of a
 * turn, to meet each corner of the pentagon.
 */
const ballArt =
  circle(50, 50, 42, '#F8FAFC') +
  path('M50 30l19 14-7 22H38l-7-22z', '#0B0F14') +
  [0, 72, 144, 216, 288]
    .map(turn =>
      path('M47 8h6v24h-6zM40 6c6-3 14-3 20 0l-10 10z', '#0B0F14', {transform: `rotate(${turn} 50 50)`}),
    )
    .join('');

/**
 * The order sets the depth, as each coin covers those before it. The darker disc, 4 units lower,
 * forms the coin's edge.
 */
const coinsArt = [
  [60, 72],
  [34, 60],
  [62, 40],
]
  .map(
    ([x, y]) =>
      circle(x!, y! + 4, 24, '#A16207') +
      circle(x!, y!, 24, '#FACC15') +
      circle(x!, y!, 18, '#FDE68A') +
      textElement('$', x!, y! + 9, 26, {'text-anchor': 'middle', fill: '#A16207'}),
  )
  .join('');

const trophyArt =
  path('M28 10h44v26c0 16-9 26-22 26S28 52 28 36z', '#FACC15') +
  path(
    'M28 16H10c0 18 6 26 20 28v-7c-8-2-12-6-13-14h11zM72 16h18c0 18-6 26-20 28v-7c8-2 12-6 13-14H72z',
    '#EAB308',
  ) +
  path('M45 60h10v14h11v12H34V74h11z', '#CA8A04');

const questionArt =
  circle(50, 50, 44, '#FFFFFF', {opacity: 0.16}) +
  textElement('?', 50, 78, 80, {'text-anchor': 'middle', fill: '#FACC15'});

const friendsArt = [
  [32, '#22D3EE'],
  [66, '#FACC15'],
]
  .map(([x, color]) => {
    // The pairs mix numbers and strings, so TypeScript types both members as either one; hence the
    // conversions. The shoulders are 48 units wide: for x = 32 they reach from 8 to 56.
    const at = Number(x);
    return (
      circle(at, 34, 15, String(color)) + path(`M${at - 24} 88c0-24 10-34 24-34s24 10 24 34z`, String(color))
    );
  })
  .join('');

/**
 * The right page mirrors the left one at x = 50: 8 becomes 92, and lines from 16 to 42 become
 * lines from 58 to 84.
 */
const bookArt =
  path('M8 16c16-6 30-5 42 4v68c-12-9-26-10-42-4z', '#F8FAFC') +
  path('M92 16c-16-6-30-5-42 4v68c12-9 26-10 42-4z', '#CBD5E1') +
  [30, 42, 54].map(y => rectangle(16, y, 26, 4, '#94A3B8') + rectangle(58, y, 26, 4, '#64748B')).join('');

const shieldArt =
  path('M50 6l38 12v28c0 24-16 40-38 48C28 86 12 70 12 46V18z', '#22D3EE') +
  path('M30 48l8-8 9 9 18-20 9 8-27 29z', '#0B0F14');

const boltArt = path('M56 2L18 56h26l-8 42 46-58H54z', '#FACC15');

const bellArt =
  path('M50 8c18 0 27 13 27 30 0 22 9 28 9 36H14c0-8 9-14 9-36C23 21 32 8 50 8z', '#FACC15') +
  circle(50, 84, 9, '#EAB308') +
  circle(76, 18, 12, '#F43F5E');

/**
 * `art` is SVG markup for the 100-unit canvas, not a file name. Setting `button` also moves the
 * title and the artwork up in `renderBanner`.
 */
type BannerDesign = {title: string; subtitle: string; from: string; to: string; art: string; button?: string};

/**
 * `satisfies` checks the entries but keeps their exact keys, so other tables can spread
 * `contestDesigns.wheels` without a check for undefined.
 */
const contestDesigns = {
  multiLine: {title: "PICK 'EM", subtitle: 'More or less?', from: '#0F3D2E', to: '#0B0F14', art: arrowsArt},
  wheels: {
    title: 'WHIRLO',
    subtitle: 'Two picks. One spin.',
    from: '#4C1D95',
    to: '#0B0F14',
    art: renderWheelArt(),
  },
  squad: {title: 'TREKLINE', subtitle: 'Draft. Climb. Win.', from: '#0C4A6E', to: '#0B0F14', art: peaksArt},
  gameScore: {title: 'FINAL WHISTLE', subtitle: 'Free to play', from: '#14532D', to: '#0B0F14', art: ballArt},
  multiSport: {
    title: 'THE DAILY EIGHT',
    subtitle: 'Free to play',
    from: '#3D348B',
    to: '#0B0F14',
    art: questionArt,
  },
} satisfies Record<string, BannerDesign>;

/**
 * Entries that build on a contest keep its colors and artwork. Their own title or button has to
 * follow the spread, or the contest's value would win.
 */
const heroDesigns: Record<string, BannerDesign> = {
  welcome: {
    title: 'KNOW YOUR GAME?',
    subtitle: 'Prove it.',
    from: '#0F3D2E',
    to: '#0B0F14',
    art: trophyArt,
    button: 'START HERE',
  },
  whirlo: {...contestDesigns.wheels, title: 'SPIN UP TO 500X', button: 'PLAY WHIRLO'},
  deposit: {
    title: 'READY TO PLAY?',
    subtitle: 'Add funds in seconds',
    from: '#713F12',
    to: '#0B0F14',
    art: coinsArt,
    button: 'DEPOSIT',
  },
  trekline: {...contestDesigns.squad, title: 'WIN UP TO 20X'},
  'final-whistle': {...contestDesigns.gameScore, title: '$10,000 JACKPOT'},
  friends: {
    title: 'BETTER TOGETHER',
    subtitle: 'Bring a friend along',
    from: '#155E75',
    to: '#0B0F14',
    art: friendsArt,
    button: 'INVITE',
  },
  rules: {title: 'NEW HERE?', subtitle: 'How every game works', from: '#334155', to: '#0B0F14', art: bookArt},
  season: {
    title: 'OPENING WEEK',
    subtitle: 'Every league is back',
    from: '#9F1239',
    to: '#0B0F14',
    art: trophyArt,
  },
};

/** Hero images that operators can select on the admin screen, by file name. */
const operatorHeroDesigns: Record<string, BannerDesign | undefined> = {
  referAFriend: heroDesigns.friends,
  riskFreeHero: heroDesigns.deposit,
  noSweatEntry: heroDesigns.deposit,
};

/**
 * The key type demands a design for each reward type, so a new type fails the type check until it
 * has one here.
 */
const rewardDesigns: Record<RewardTypes, BannerDesign> = {
  payoutBoost: {title: 'PROFIT BOOST', subtitle: '+25%', from: '#713F12', to: '#0B0F14', art: boltArt},
  riskFree: {
    title: 'RISK-FREE',
    subtitle: 'Fee back if you lose',
    from: '#14532D',
    to: '#0B0F14',
    art: shieldArt,
  },
  freeCoverage: {
    title: 'FREE COVERAGE',
    subtitle: 'One miss forgiven',
    from: '#155E75',
    to: '#0B0F14',
    art: shieldArt,
  },
  safetyNet: {title: 'SAFETY NET', subtitle: 'Soft landing', from: '#1E3A8A', to: '#0B0F14', art: shieldArt},
  wheelModifier: {...contestDesigns.wheels, title: 'GOLDEN WHEEL', subtitle: 'No slice below 1x'},
  prizeOverride: {
    title: 'FOUNDERS NIGHT',
    subtitle: 'By invitation',
    from: '#581C87',
    to: '#0B0F14',
    art: trophyArt,
  },
  genericToken: {
    title: 'MERCH TOKEN',
    subtitle: 'One free cap',
    from: '#9F1239',
    to: '#0B0F14',
    art: coinsArt,
  },
};

/**
 * Used for names that a table doesn't contain, so an unknown file name still yields an image.
 */
const fallbackDesign: BannerDesign = {
  title: 'ZARN',
  subtitle: '',
  from: '#1E293B',
  to: '#0B0F14',
  art: trophyArt,
};

/**
 * Puts the text on the left and the artwork on the right. Sizes follow from the height, but the
 * text also shrinks to the width that the artwork and margins leave. Images less than 100 high get
 * relatively larger artwork and a margin that depends on the height.
 */
function renderBanner(width: number, height: number, {title, subtitle, from, to, art, button}: BannerDesign) {
  const isFlat = height < 100;
  const artSize = height * (isFlat ? 0.9 : 0.68);
  // Without a button the artwork is centered vertically. With one, only a fifth of the spare
  // height is above it, which leaves room below.
  const artY = (height - artSize) * (button ? 0.2 : 0.5);
  const textX = isFlat ? height * 0.2 : 24;
  const textWidth = width - artSize - 2 * textX;
  const artX = width - artSize - textX * 0.8;
  // 0.52 is the assumed width of a character relative to the font size. At 375 × 203, the artwork
  // takes about 138 and the margins 48, which leaves 189. A title of 15 characters then gets 189 /
  // 7.8, about 24, instead of the 61 that the height allows. With no characters, the division
  // gives Infinity and the height decides.
  const titleSize = Math.min(height * 0.3, textWidth / (title.length * 0.52));
  // At most half the title's size, but at least 11 to stay readable, even if a long subtitle then
  // exceeds the text width.
  const subtitleSize = Math.max(11, Math.min(titleSize * 0.5, textWidth / (subtitle.length * 0.48)));
  const titleY = height * (button ? 0.36 : 0.52);
  // Layers are listed from back to front. The button is always at y = 138 and 40 high, so an image
  // needs a height of at least 178 to show it.
  return createSvg(
    width,
    height,
    createBannerBackground(width, height, from, to, title),
    group({transform: `translate(${artX} ${artY}) scale(${artSize / 100})`}, art),
    title && textElement(title, textX, titleY, titleSize, {'font-style': 'italic'}),
    subtitle &&
      textElement(subtitle, textX, titleY + titleSize * 0.85, subtitleSize, {
        fill: '#CBD5E1',
        'font-weight': 600,
      }),
    button
      ? rectangle(width / 2 - 75, 138, 150, 40, '#4ADE80', {rx: 20}) +
          textElement(button, width / 2, 164, 17, {'text-anchor': 'middle', fill: '#052E16'})
      : '',
  );
}

/** Renders a tile without text. The app adds the text. */
const renderTile = ({from, to, art}: BannerDesign) =>
  createSvg(
    304,
    150,
    createBannerBackground(304, 150, from, to, ''),
    group({transform: 'translate(36 40) scale(0.8)'}, art),
  );

/** Renders a tall image for popups. */
function renderPoster(width: number, height: number, {title, subtitle, from, to, art}: BannerDesign) {
  // The artwork takes 60% of the width or half the height, whichever is smaller: 300 × 380 gives
  // min(180, 190) / 100 = 1.8. It's then 180 wide, and moving it to 150 - 90 = 60 centers it.
  const scale = Math.min(width * 0.6, height * 0.5) / 100;
  return createSvg(
    width,
    height,
    createBannerBackground(width, height, from, to, title),
    group({transform: `translate(${width / 2 - scale * 50} ${height * 0.13}) scale(${scale})`}, art),
    textElement(title, width / 2, height * 0.74, width * 0.105, {
      'text-anchor': 'middle',
      'font-style': 'italic',
    }),
    textElement(subtitle, width / 2, height * 0.82, width * 0.055, {
      'text-anchor': 'middle',
      fill: '#CBD5E1',
      'font-weight': 600,
    }),
  );
}

/**
 * Replaces a missing entry with the fallback, so renderers always get a complete design.
 */
const getDesign = (table: Record<string, BannerDesign>, name: string) => table[name] ?? fallbackDesign;

/** Renderers by media folder. Each one takes a file name without its extension. */
export const banners: Record<string, (name: string) => string> = {
  // With a height of 54 this uses the flat layout, unlike `examples`, which shows the same designs
  // at a height of 160.
  contests: name => renderBanner(347, 54, getDesign(contestDesigns, name)),
  tiles: name => renderTile(getDesign(contestDesigns, name)),
  heroes: name => renderBanner(375, 203, getDesign(heroDesigns, name)),
  // Looks in the operators' own table, because its names differ from those in `heroDesigns`.
  lobbyHeroes: name => renderBanner(375, 203, operatorHeroDesigns[name] ?? fallbackDesign),
  tesselLobbyHeroes: name => renderBanner(375, 203, operatorHeroDesigns[name] ?? fallbackDesign),
  advertisements: name =>
    renderBanner(343, 72, {
      ...getDesign(contestDesigns, name),
      title: name === 'squad' ? 'WIN UP TO 20X' : 'SPIN UP TO 500X',
    }),
  rewards: name => renderBanner(343, 75, getDesign(rewardDesigns, name)),
  // Draws the artwork alone, without a background. The offset of 10 centers its 100 units in the
  // 120 of the image.
  logos: name =>
    createSvg(120, 120, group({transform: 'translate(10 10)'}, getDesign(contestDesigns, name).art)),
  examples: name => renderBanner(277, 160, getDesign(contestDesigns, name)),
  // Renders only a background. The app displays a quiz question on top of it.
  quiz: name =>
    renderBanner(343, 156, {
      ...contestDesigns.multiSport,
      title: '',
      subtitle: '',
      art: '',
      from: ['#0B4F6C', '#8C1C13', '#5B21B6'][name.length % 3]!,
    }),
  // Both variants borrow the colors and coins of the deposit hero but have to unset its button
  // after the spread. In the image that is 92 high, a button at y = 138 would be outside.
  promotions: name =>
    name === 'first'
      ? renderBanner(375, 92, {
          ...heroDesigns.deposit!,
          button: undefined,
          title: 'FIRST DEPOSIT',
          subtitle: 'Ready in seconds',
        })
      : renderBanner(347, 188, {
          ...heroDesigns.deposit!,
          button: undefined,
          title: 'TOP UP',
          subtitle: 'Back in the game',
        }),
  // Ignores the name, so each popup gets the same poster.
  popups: () => renderPoster(300, 380, heroDesigns.season!),
  // Any name other than "push" gets the poster about the first deposit.
  prompts: name =>
    name === 'push'
      ? renderPoster(300, 300, {
          title: 'NEVER MISS A WIN',
          subtitle: 'Hear it first',
          from: '#1E3A8A',
          to: '#0B0F14',
          art: bellArt,
        })
      : renderPoster(300, 420, {
          title: 'GET IN THE GAME',
          subtitle: 'Your first deposit awaits',
          from: '#713F12',
          to: '#0B0F14',
          art: coinsArt,
        }),
};
