/*
 * Defines the quiz questions together with their correct answers, frozen because they are shared.
 * A question either offers choices or asks for a number, and the presence of `choices` decides how
 * to read `answer`.
 */
import {deepFreeze} from './deepFreeze';

/**
 * The union has no separate tag, so code tells the variants apart by checking for `choices`. With
 * choices, an `answer` of 1 means the second choice; without them, an `answer` of 221 is the
 * number itself.
 */
export type QuizQuestion = {
  title: string;
  subTitle?: string;
  titleLine2?: string;
  summary: string;
  tracking: string;
  /**
   * The colors used below repeat the first color of a team in the league data, such as `#0B4F6C`
   * for the Gulls. They are copies, as are the team names, so a change there must be made here
   * too.
   */
  color?: string;
} & (
  | {
      choices: string[];
      /**
       * Matched to `choices` by position, so both lists need the same order and length.
       */
      hints?: string[];
      /** Index of the correct choice. */
      answer: number;
    }
  | {range?: {start: number; end: number}; answer: number}
);

export const quiz: QuizQuestion[] = deepFreeze([
  {
    title: 'Who scores first tonight?',
    subTitle: 'Gulls against Forge',
    summary: 'First points',
    tracking: 'First points of the night',
    choices: ['Port Alder Gulls', 'Cinder Falls Forge'],
    hints: ['Won 7 of the last 10', 'Won 4 of the last 10'],
    answer: 1,
    color: '#0B4F6C',
  },
  {
    title: 'How many points will both teams score together?',
    subTitle: 'Gulls against Forge',
    summary: 'Total points',
    tracking: 'Total points',
    range: {start: 100, end: 300},
    answer: 221,
    color: '#8C1C13',
  },
  {
    title: 'Which inning brings the first home run?',
    subTitle: 'Anchors against Rattlers',
    summary: 'First home run',
    tracking: 'Inning of the first home run',
    choices: ['1 to 3', '4 to 6', '7 or later', 'None at all'],
    answer: 0,
    color: '#1E3A5F',
  },
  {
    title: 'How many batters will strike out?',
    titleLine2: 'Both teams count',
    summary: 'Strikeouts',
    tracking: 'Strikeouts',
    range: {start: 0, end: 0},
    answer: 17,
  },
  {
    title: 'The longest touchdown will be …',
    subTitle: 'Hammers against Breakers',
    summary: 'Longest touchdown',
    tracking: 'Longest touchdown',
    choices: ['Under 20 yards', '20 to 39 yards', '40 yards or more'],
    answer: 2,
    color: '#374151',
  },
  {
    title: 'How many field goals will be made?',
    summary: 'Field goals',
    tracking: 'Field goals made',
    range: {start: 0, end: 12},
    answer: 4,
    color: '#075985',
  },
  {
    title: 'Will any game go to overtime?',
    summary: 'Overtime',
    tracking: 'A game in overtime',
    choices: ['Yes', 'No'],
    answer: 1,
    color: '#5B21B6',
  },
  {
    title: 'Which team wins by the most?',
    summary: 'Biggest win',
    tracking: 'Biggest win',
    choices: ['Lake Verity Comets', 'Harrowgate Stags', 'Saltmoor Lanterns', 'Northwick Auroras'],
    answer: 0,
    color: '#3D348B',
  },
]);
