import type {SvgImage} from './images';

type Look = {text: string; quiet: string; card: string; accent: string; onAccent: string};

const looks: {[prefix: string]: Look} = {
  default: {text: '#FFFFFF', quiet: '#A1A1A1', card: '#121212', accent: '#64C1ED', onAccent: '#121212'},
  tessel: {text: '#171A1D', quiet: '#7E8084', card: '#F0F0F0', accent: '#EFB426', onAccent: '#171A1D'},
};

type Step = [title: string, explanation: string];

const words = (x: number, y: number, size: number, fill: string, text: string, anchor = 'middle') =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" font-family="Name" font-size="${size}" fill="${fill}">${text}</text>`;

const somebody = (x: number, y: number, color: string) =>
  `<g transform="translate(${x} ${y})" fill="${color}"><circle cy="-13" r="10"/><path d="M-20 16a20 16 0 0 1 40 0z"/></g>`;

const button = (x: number, y: number, width: number, text: string, fill: string, ink: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="34" rx="6" fill="${fill}"/>${words(x + width / 2, y + 23, 15, ink, text)}`;

/** A player with a line, of which one side is picked. */
const line = (
  {text, quiet, card, accent, onAccent}: Look,
  y: number,
  name: string,
  value: string,
  isOver: boolean,
) => `
  <rect x="24" y="${y}" width="327" height="76" rx="8" fill="${card}"/>
  ${somebody(60, y + 42, quiet)}
  ${words(94, y + 33, 17, text, name, 'start')}
  ${words(94, y + 55, 14, quiet, value, 'start')}
  ${button(205, y + 21, 64, 'OVER', isOver ? accent : quiet, isOver ? onAccent : card)}
  ${button(275, y + 21, 64, 'UNDER', isOver ? quiet : accent, isOver ? card : onAccent)}`;

/** Two players, of which the one who does better is picked. */
const duel = ({text, quiet, card, accent, onAccent}: Look, y: number) => `
  <rect x="24" y="${y}" width="156" height="160" rx="8" fill="${card}" stroke="${accent}" stroke-width="3"/>
  <rect x="195" y="${y}" width="156" height="160" rx="8" fill="${card}"/>
  ${somebody(102, y + 46, accent)}${somebody(273, y + 46, quiet)}
  ${words(102, y + 86, 17, text, 'A. MORGAN')}${words(273, y + 86, 17, text, 'J. REED')}
  ${button(52, y + 108, 100, 'PICKED', accent, onAccent)}${button(223, y + 108, 100, 'PICK', quiet, card)}
  <circle cx="187.5" cy="${y + 60}" r="18" fill="${text}"/>${words(187.5, y + 65, 14, card, 'VS')}`;

const lines = (look: Look) => (y: number) =>
  line(look, y, 'A. MORGAN', '24.5 Points', true) + line(look, y + 84, 'J. REED', '6.5 Assists', false);

function guide(look: Look, title: string, draw: (y: number) => string, steps: Step[]): SvgImage {
  const list = steps.map(([heading, explanation], index) => {
    const y = 272 + index * 68;
    return `<circle cx="44" cy="${y}" r="18" fill="${look.accent}"/>${words(44, y + 7, 19, look.onAccent, String(index + 1))}
      ${words(76, y - 3, 19, look.text, heading, 'start')}${words(76, y + 18, 15, look.quiet, explanation, 'start')}`;
  });
  return {
    width: 1125,
    height: 1440,
    viewBox: '0 0 375 480',
    shapes: `${words(187.5, 38, 28, look.text, title)}${draw(60)}${list.join('')}`,
  };
}

const pay: Step = ['GET PAID', 'If your picks hit, you win'];

const guidesIn = (look: Look) => ({
  firstRun: guide(look, 'MORE OR LESS?', lines(look), [
    ['PICK YOUR PLAYERS', 'Two or more, from any league'],
    ['OVER OR UNDER', 'Will they beat the line or miss it?'],
    pay,
  ]),
  rules: guide(look, 'BUILD YOUR ENTRY', lines(look), [
    ['MAKE YOUR PICKS', 'Over or under on each line'],
    ['CHOOSE YOUR AMOUNT', 'Your multiplier grows with every pick'],
    pay,
  ]),
  overUnder: guide(look, 'OVER / UNDER', lines(look), [
    ['READ THE LINE', "It's the player's projected stat"],
    ['TAKE A SIDE', 'Over for more, under for less'],
    pay,
  ]),
  matchups: guide(look, 'MATCHUPS', y => duel(look, y), [
    ['COMPARE TWO PLAYERS', 'On the same stat'],
    ['PICK THE BETTER ONE', 'Who will end up with more?'],
    pay,
  ]),
});

const usual = guidesIn(looks.default!);
const tessel = guidesIn(looks.tessel!);

/** How the pick'em game is played, for when the configuration names no pictures. */
export const guides = {
  multiLineFtue: usual.firstRun,
  multiLineHtp: usual.rules,
  primerOu: usual.overUnder,
  primerMatchups: usual.matchups,
  TesselMultiLineFTUE: tessel.firstRun,
  TesselMultiLineHTP: tessel.rules,
  evergreen_ou: tessel.overUnder,
  evergreen_matchups: tessel.matchups,
};
