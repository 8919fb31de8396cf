import {
  rectangle,
  ellipse,
  createAnimation,
  createLayer,
  path,
  textShapes,
  type AnimatedValue,
} from './lottie';
import type {SvgImage} from './images';

const ink = {
  card: '#121212',
  raised: '#262626',
  stripe: '#191C20',
  text: '#FFFFFF',
  quiet: '#A1A1A1',
  border: '#616161',
  blue: '#64C1ED',
  action: '#0A7AFF',
  green: '#00C11D',
  gold: '#FADA19',
  darkGold: '#D99A0B',
};

const heading = (width: number, title: string, subtitle: string) =>
  createLayer([
    textShapes([width / 2, 190], 128, title, ink.text),
    textShapes([width / 2, 276], 50, subtitle, ink.quiet),
  ]);

/** Lies behind everything, and is dark in light editions too. */
const card = (width: number, height: number) =>
  createLayer([
    path(`M${width - 230} 0 L${width - 110} 0 L190 ${height} L70 ${height} Z`, {fill: ink.stripe}),
    path(`M${width - 90} 0 L${width - 60} 0 L240 ${height} L210 ${height} Z`, {fill: ink.stripe}),
    rectangle([width / 2, height / 2], [width, height], {fill: ink.card}, 48),
  ]);

/** Grows a little beyond its size before it rests there. */
const popAt = (frame: number): AnimatedValue => ({
  [frame]: [60, 60],
  [frame + 6]: [108, 108],
  [frame + 12]: [100, 100],
});

const choosing = {width: 978, height: 1616, frames: 321, fadesAt: 285, endsAt: 310};

const shownFrom = (frame: number, until = choosing.fadesAt): AnimatedValue => ({
  0: 0,
  [frame]: 0,
  [frame + 4]: 100,
  [until]: 100,
  [until + 8]: 0,
});

const players = [
  {name: 'A. MORGAN', line: '24.5 Points', jersey: '#D34D13', takesMore: true, tappedAt: 45},
  {name: 'J. REED', line: '6.5 Assists', jersey: '#595FAA', takesMore: false, tappedAt: 105},
  {name: 'S. OKORO', line: '81.5 Yards', jersey: '#07B092', takesMore: true, tappedAt: 165},
].map((player, index) => ({...player, y: 470 + index * 276, x: player.takesMore ? 648 : 822}));

const side = (isMore: boolean, color: string) => [
  textShapes([0, 34], 40, isMore ? 'MORE' : 'LESS', color),
  path(isMore ? 'M-16 -14 L0 -34 L16 -14' : 'M-16 -34 L0 -14 L16 -34', {line: color, width: 7}),
];
const sideSize: [number, number] = [156, 132];

/** Three players are picked one after the other, and the multiplier grows. */
function drawChoosing() {
  const {width, height, frames, fadesAt, endsAt} = choosing;
  const totals = ['1 PICK', '2 PICKS  ·  3.4x', '3 PICKS  ·  6.2x'];
  const [first, , last] = players;
  const path = Object.fromEntries(
    players.flatMap(({x, y, tappedAt}) => [
      [tappedAt - 8, [x + 20, y + 40]],
      [tappedAt + 12, [x + 20, y + 40]],
    ]),
  );
  const taps = Object.fromEntries(
    players.flatMap(({tappedAt}) => [
      [tappedAt - 6, [100, 100]],
      [tappedAt, [78, 78]],
      [tappedAt + 8, [100, 100]],
    ]),
  );
  return createAnimation({
    name: 'welcomePicks',
    width,
    height,
    frames,
    layers: [
      createLayer([ellipse([0, 0], 96, {fill: '#FFFFFF'})], {
        at: {0: [760, 1500], ...path, [last!.tappedAt + 45]: [760, 1500]},
        scale: {0: [100, 100], ...taps},
        opacity: {
          [first!.tappedAt - 30]: 0,
          [first!.tappedAt - 10]: 55,
          [last!.tappedAt + 14]: 55,
          [last!.tappedAt + 34]: 0,
        },
      }),
      ...totals.map((text, index) => {
        const {tappedAt} = players[index]!;
        return createLayer([textShapes([0, 24], 68, text, ink.text)], {
          at: [width / 2, 1362],
          scale: popAt(tappedAt + 4),
          opacity: shownFrom(tappedAt + 4, players[index + 1]?.tappedAt ?? fadesAt),
        });
      }),
      createLayer([rectangle([0, 0], [858, 164], {fill: ink.action}, 82)], {
        at: {
          [first!.tappedAt]: [width / 2, 1392],
          [first!.tappedAt + 14]: [width / 2, 1362],
          [fadesAt]: [width / 2, 1362],
          [endsAt]: [width / 2, 1392],
        },
        scale: {
          [last!.tappedAt + 30]: [100, 100],
          [last!.tappedAt + 42]: [105, 105],
          [last!.tappedAt + 54]: [100, 100],
          [last!.tappedAt + 66]: [105, 105],
          [last!.tappedAt + 78]: [100, 100],
        },
        opacity: shownFrom(first!.tappedAt),
      }),
      ...players.map(({x, y, takesMore, tappedAt}) =>
        createLayer([...side(takesMore, ink.card), rectangle([0, 0], sideSize, {fill: ink.blue}, 16)], {
          at: [x, y],
          scale: popAt(tappedAt),
          opacity: shownFrom(tappedAt),
        }),
      ),
      ...players.flatMap(({y}) =>
        [true, false].map(isMore =>
          createLayer(
            [
              ...side(isMore, ink.text),
              rectangle([0, 0], sideSize, {fill: ink.raised, line: ink.border}, 16),
            ],
            {at: [isMore ? 648 : 822, y]},
          ),
        ),
      ),
      ...players.map(({name, line, jersey, y}) =>
        createLayer(
          [
            ellipse([-330, -34], 74, {fill: '#E0B08C'}),
            drawShoulders(jersey),
            ellipse([-330, 0], 172, {fill: '#3A3A3A'}),
            textShapes([-222, -6], 50, name, ink.text, 'start'),
            textShapes([-222, 52], 42, line, ink.quiet, 'start'),
            rectangle([0, 0], [858, 244], {fill: ink.raised}, 28),
          ],
          {at: [width / 2, y]},
        ),
      ),
      createLayer([textShapes([width / 2, 1520], 46, 'Every pick raises your multiplier', ink.quiet)]),
      heading(width, 'MORE OR LESS?', 'Pick your players and take a side'),
      card(width, height),
    ],
  });
}

/** Within the disc behind a player. */
const drawShoulders = (color: string) =>
  path(
    'M-394 57 C-390 22 -366 8 -330 8 C-294 8 -270 22 -266 57 C-282 75 -305 86 -330 86 C-355 86 -378 75 -394 57 Z',
    {
      fill: color,
    },
  );

const winning = {width: 975, height: 1600, frames: 90, middle: [487.5, 840] as [number, number]};
const rays = 12;

/** A trophy before turning rays, with coins that rain. It ends as it began. */
function drawWinning() {
  const {width, height, frames, middle} = winning;
  const [x, y] = middle;
  const half = frames / 2;
  const ray = Array.from({length: rays}, (_, index) => {
    const corner = (shift: number) => {
      const angle = ((index + shift) / rays) * 2 * Math.PI;
      return `${(Math.sin(angle) * 700).toFixed(1)} ${(-Math.cos(angle) * 700).toFixed(1)}`;
    };
    return `M0 0 L${corner(-0.22)} L${corner(0.22)} Z`;
  }).join(' ');
  const coins = [
    [170, 0, 62],
    [330, 24, 48],
    [655, 10, 54],
    [810, 30, 66],
    [90, 34, 44],
    [890, 4, 46],
  ] as const;
  return createAnimation({
    name: 'welcomeWinnings',
    width,
    height,
    frames,
    layers: [
      heading(width, 'GET PAID', 'If your picks hit, you win'),
      ...coins.map(([left, from, size]) =>
        createLayer(
          [
            textShapes([0, size * 0.31], size * 0.9, '$', ink.darkGold),
            ellipse([0, 0], size * 1.25, {fill: ink.gold}),
            ellipse([0, 6], size * 1.5, {fill: ink.darkGold}),
          ],
          {
            at: {[from]: [left, 380], [from + 56]: [left, 1240]},
            turn: {[from]: -30, [from + 56]: 40},
            opacity: {[from]: 0, [from + 10]: 100, [from + 42]: 100, [from + 56]: 0},
            isEven: true,
          },
        ),
      ),
      createLayer(
        [
          path('M0 -190 L24 -132 L86 -127 L39 -86 L53 -25 L0 -58 L-53 -25 L-39 -86 L-86 -127 L-24 -132 Z', {
            fill: '#FFF3A6',
          }),
          path('M-170 -260 L170 -260 L170 -120 C170 20 90 90 0 90 C-90 90 -170 20 -170 -120 Z', {
            fill: ink.gold,
          }),
          path('M-160 -210 L-262 -210 C-262 -90 -220 -30 -120 -16', {line: ink.darkGold, width: 34}),
          path('M160 -210 L262 -210 C262 -90 220 -30 120 -16', {line: ink.darkGold, width: 34}),
          rectangle([0, 140], [56, 130], {fill: ink.darkGold}),
          rectangle([0, 226], [250, 66], {fill: ink.gold}, 14),
        ],
        {at: {0: [x, y], [half]: [x, y - 26], [frames]: [x, y]}},
      ),
      createLayer(
        [
          textShapes([40, 24], 68, 'PAID OUT', ink.text),
          path('M-176 2 L-156 24 L-118 -20', {line: ink.text, width: 12}),
          rectangle([0, 0], [560, 156], {fill: ink.green}, 78),
        ],
        {at: [x, 1390], scale: {0: [100, 100], [half]: [105, 105], [frames]: [100, 100]}},
      ),
      createLayer([ellipse([0, 0], 640, {fill: '#2B2510'})], {
        at: [x, y],
        scale: {0: [100, 100], [half]: [108, 108], [frames]: [100, 100]},
      }),
      createLayer([path(ray, {fill: '#1F1C10'})], {
        at: [x, y],
        turn: {0: 0, [frames]: 360 / rays},
        isEven: true,
      }),
      card(width, height),
    ],
  });
}

export const welcomeAnimations = {welcomePicks: drawChoosing(), welcomeWinnings: drawWinning()};

const picture = (title: string, subtitle: string, shapes: string): SvgImage => ({
  width: 978,
  height: 1616,
  viewBox: '0 0 978 1616',
  shapes: `<clipPath id="card"><rect width="978" height="1616" rx="48"/></clipPath>
    <g clip-path="url(#card)" font-family="Name" text-anchor="middle">
      <rect width="978" height="1616" fill="${ink.card}"/>
      <path d="M748 0h120L190 1616H70zM888 0h30L240 1616H210z" fill="${ink.stripe}"/>
      <text x="489" y="190" font-size="128" fill="${ink.text}">${title}</text>
      <text x="489" y="276" font-size="50" fill="${ink.quiet}">${subtitle}</text>
      ${shapes}
    </g>`,
});

const tile = (x: number, y: number, name: string, ball: string) => `
  <g transform="translate(${x} ${y})">
    <rect x="-205" y="-205" width="410" height="410" rx="28" fill="${ink.raised}"/>
    <g transform="translate(0 -34)">${ball}</g>
    <text y="164" font-size="46" fill="${ink.text}">${name}</text>
  </g>`;

const seam = `fill="none" stroke-linecap="round" stroke-width="9"`;
const balls = {
  football: `<g transform="rotate(-30)"><path d="M-138 0Q0-150 138 0 0 150-138 0z" fill="#8A4B23"/>
    <path d="M-56 0H56M-36-16v32M-12-16v32M12-16v32M36-16v32" stroke="#fff" ${seam}/></g>`,
  basketball: `<circle r="104" fill="#E0702A"/>
    <path d="M-104 0H104M0-104V104M-74-73Q-16 0-74 73M74-73Q16 0 74 73" stroke="#2A1608" ${seam}/>`,
  baseball: `<circle r="104" fill="#F4F1EA"/><path d="M-72-75Q-14 0-72 75M72-75Q14 0 72 75" stroke="#D2382F" ${seam}/>`,
  soccer: `<circle r="104" fill="#F4F1EA"/><path d="M0-40l38 28-14 45h-48l-14-45z" fill="#222"/>
    <path d="M0-40v-60M38-12l58-20M24 33l36 50M-24 33l-36 50M-38-12l-58-20" stroke="#222" ${seam}/>`,
};

/** Beside the two animations. */
export const welcomeImages = {
  'Welcome-CFL': picture(
    'EVERY SEASON',
    'From kickoff to the last pitch',
    tile(264, 580, 'FOOTBALL', balls.football) +
      tile(714, 580, 'BASKETBALL', balls.basketball) +
      tile(264, 1030, 'BASEBALL', balls.baseball) +
      tile(714, 1030, 'SOCCER', balls.soccer) +
      `<text x="489" y="1400" font-size="60" fill="${ink.blue}">AND MORE</text>
       <text x="489" y="1476" font-size="46" fill="${ink.quiet}">Mix leagues in one entry</text>`,
  ),
  'Welcome-States': picture(
    'IN YOUR STATE',
    'We show the games you can play there',
    `<g fill="none" stroke="${ink.border}" stroke-width="5">
       <ellipse cx="489" cy="1130" rx="360" ry="104"/><ellipse cx="489" cy="1130" rx="240" ry="66"/>
       <ellipse cx="489" cy="1130" rx="120" ry="30"/>
     </g>
     <path d="M489 1130C420 980 259 880 259 700a230 230 0 0 1 460 0c0 180-161 280-230 430z" fill="${ink.action}"/>
     <path d="M489 1130C420 980 259 880 259 700a230 230 0 0 1 230-230z" fill="${ink.blue}" opacity="0.35"/>
     <circle cx="489" cy="700" r="138" fill="${ink.text}"/>
     <path d="M424 704l46 48 90-98" fill="none" stroke="${ink.green}" stroke-width="30" stroke-linecap="round" stroke-linejoin="round"/>
     <text x="489" y="1400" font-size="60" fill="${ink.blue}">NO SURPRISES</text>
     <text x="489" y="1476" font-size="46" fill="${ink.quiet}">We check your location before you pay</text>`,
  ),
};
