/*
 * Builds the instruction images for the game from fixed texts and a set of colors. createGuides
 * passes the colors to createGuide, which stacks a title, an example drawn by a callback, and the
 * steps at fixed heights. It runs once for each color set, and the exported object gives the
 * results their file names. The images have no background of their own, so the text colors have to
 * suit the screen behind them.
 */
import type {SvgImage} from './images';
import {renderText} from './shapes';

/**
 * Muted fills the buttons that aren't picked and card is the text color on them, so these two need
 * contrast, just like accent and onAccent.
 */
type Colors = {text: string; muted: string; card: string; accent: string; onAccent: string};

const darkColors: Colors = {
  text: '#FFFFFF',
  muted: '#A1A1A1',
  card: '#121212',
  accent: '#64C1ED',
  onAccent: '#121212',
};
const tesselColors: Colors = {
  text: '#171A1D',
  muted: '#7E8084',
  card: '#F0F0F0',
  accent: '#EFB426',
  onAccent: '#171A1D',
};

/**
 * createGuide doesn't break either text into lines. Both start at x = 76, which leaves 299 of the
 * 375 units.
 */
type Step = [title: string, explanation: string];

/**
 * The origin lies between head and body: the figure reaches 23 units above y, 16 below it, and 20
 * to each side.
 */
const renderPerson = (x: number, y: number, color: string) =>
  `<g transform="translate(${x} ${y})" fill="${color}"><circle cy="-13" r="10"/><path d="M-20 16a20 16 0 0 1 40 0z"/></g>`;

/**
 * Here x and y are the top left corner, and the text is placed at the middle. With x = 205 and a
 * width of 64, that is 237.
 */
const renderButton = (x: number, y: number, width: number, text: string, color: string, textColor: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="34" rx="6" fill="${color}"/>${renderText(x + width / 2, y + 23, 15, textColor, text)}`;

/** Renders a player's line with OVER and UNDER buttons. */
const renderLine = (
  {text, muted, card, accent, onAccent}: Colors,
  y: number,
  name: string,
  value: string,
  isOver: boolean,
) => `
  <rect x="24" y="${y}" width="327" height="76" rx="8" fill="${card}"/>
  ${renderPerson(60, y + 42, muted)}
  ${renderText(94, y + 33, 17, text, name, 'start')}
  ${renderText(94, y + 55, 14, muted, value, 'start')}
  ${renderButton(205, y + 21, 64, 'OVER', isOver ? accent : muted, isOver ? onAccent : card)}
  ${renderButton(275, y + 21, 64, 'UNDER', isOver ? muted : accent, isOver ? card : onAccent)}`;

/** Renders a matchup of two players. The left one is picked. */
const renderMatchup = ({text, muted, card, accent, onAccent}: Colors, y: number) => `
  <rect x="24" y="${y}" width="156" height="160" rx="8" fill="${card}" stroke="${accent}" stroke-width="3"/>
  <rect x="195" y="${y}" width="156" height="160" rx="8" fill="${card}"/>
  ${renderPerson(102, y + 46, accent)}${renderPerson(273, y + 46, muted)}
  ${renderText(102, y + 86, 17, text, 'A. MORGAN')}${renderText(273, y + 86, 17, text, 'J. REED')}
  ${renderButton(52, y + 108, 100, 'PICKED', accent, onAccent)}${renderButton(223, y + 108, 100, 'PICK', muted, card)}
  <circle cx="187.5" cy="${y + 60}" r="18" fill="${text}"/>${renderText(187.5, y + 65, 14, card, 'VS')}`;

/**
 * Each card is 76 high, so an offset of 84 leaves a gap of 8. From y = 60 the cards cover 60 to
 * 136 and 144 to 220. The matchup example also ends at 220, so the steps below fit both.
 */
const renderLines = (colors: Colors, y: number) =>
  renderLine(colors, y, 'A. MORGAN', '24.5 Points', true) +
  renderLine(colors, y + 84, 'J. REED', '6.5 Assists', false);

/** Creates game instructions with a title, an example, and numbered steps. */
function createGuide(
  colors: Colors,
  title: string,
  renderExample: (colors: Colors, y: number) => string,
  steps: Step[],
): SvgImage {
  const renderedSteps = steps.map(([heading, explanation], index) => {
    // Gives 272, 340 and 408 for three steps. A fourth would be centered at 476, and its circle
    // would reach 494, beyond the view box height of 480.
    const y = 272 + index * 68;
    return `<circle cx="44" cy="${y}" r="18" fill="${colors.accent}"/>${renderText(44, y + 7, 19, colors.onAccent, String(index + 1))}
      ${renderText(76, y - 3, 19, colors.text, heading, 'start')}${renderText(76, y + 18, 15, colors.muted, explanation, 'start')}`;
  });
  // The output has 3 pixels per unit of the view box in both directions, so nothing is stretched
  // or padded.
  return {
    width: 1125,
    height: 1440,
    viewBox: '0 0 375 480',
    shapes: `${renderText(187.5, 38, 28, colors.text, title)}${renderExample(colors, 60)}${renderedSteps.join('')}`,
  };
}

/**
 * Shared as the last step of all four guides, so a change here shows up in both color sets.
 */
const payoutStep: Step = ['GET PAID', 'If your picks hit, you win'];

const createGuides = (colors: Colors) => ({
  firstRun: createGuide(colors, 'MORE OR LESS?', renderLines, [
    ['PICK YOUR PLAYERS', 'Two or more, from any league'],
    ['OVER OR UNDER', 'Will they beat the line or miss it?'],
    payoutStep,
  ]),
  rules: createGuide(colors, 'BUILD YOUR ENTRY', renderLines, [
    ['MAKE YOUR PICKS', 'Over or under on each line'],
    ['CHOOSE YOUR AMOUNT', 'Your multiplier grows with every pick'],
    payoutStep,
  ]),
  overUnder: createGuide(colors, 'OVER / UNDER', renderLines, [
    ['READ THE LINE', "It's the player's projected stat"],
    ['TAKE A SIDE', 'Over for more, under for less'],
    payoutStep,
  ]),
  matchups: createGuide(colors, 'MATCHUPS', renderMatchup, [
    ['COMPARE TWO PLAYERS', 'On the same stat'],
    ['PICK THE BETTER ONE', 'Who will end up with more?'],
    payoutStep,
  ]),
});

const darkGuides = createGuides(darkColors);
const tesselGuides = createGuides(tesselColors);

/** Instructions for the pick'em game. The app shows them if the remote configuration has no images. */
export const guides = {
  multiLineFtue: darkGuides.firstRun,
  multiLineHtp: darkGuides.rules,
  primerOu: darkGuides.overUnder,
  primerMatchups: darkGuides.matchups,
  TesselMultiLineFTUE: tesselGuides.firstRun,
  TesselMultiLineHTP: tesselGuides.rules,
  evergreen_ou: tesselGuides.overUnder,
  evergreen_matchups: tesselGuides.matchups,
};
