/*
 * Holds the palette of the current edition and darkens colors that would be hard to read as text.
 * Each `Product.select` here runs while the module loads, so the edition must be set before the
 * first import. `getReadableTextColor` parses a color, estimates its luminance and scales it down
 * to a limit; entryColors.ts applies it to the colors of wins and correct picks.
 */
import {Product} from '@/constants/edition';

/**
 * An edition without its own value gets `default`: `global` swaps the two main brand colors but
 * keeps the white PRIMARY_TEXT. Colors passed to `getReadableTextColor` must stay in the `#RRGGBB`
 * format, because names such as 'grey' and `rgba()` values come back unchanged.
 */
export const COLORS = {
  PRIMARY_TEXT: Product.select({default: '#FFFFFF', sports_tessel: '#171A1D'}),
  SECONDARY_TEXT: Product.select({default: '#A1A1A1', sports_tessel: '#7E8084'}),
  TERTIARY_TEXT: Product.select({default: '#EFEFEF', sports_tessel: '#FFFFFF'}),
  BRAND_PRIMARY: Product.select({default: '#64C1ED', sports_tessel: '#EFB426', global: '#595FAA'}),
  BRAND_PRIMARY_SHADE_1: '#59ADD4',
  BRAND_PRIMARY_SHADE_2: '#498EAD',
  BRAND_PRIMARY_SHADE_3: '#2E5A6E',
  BRAND_SECONDARY: Product.select({default: '#595FAA', sports_tessel: '#FF710D', global: '#64C1ED'}),
  BRAND_SECONDARY_SHADE_1: Product.select({default: '#5F65B8', sports_tessel: '#E16428'}),
  BRAND_SECONDARY_SHADE_2: Product.select({default: '#4C5091', sports_tessel: '#E16428'}),
  BRAND_SECONDARY_SHADE_3: Product.select({default: '#3E4377', sports_tessel: '#E16428'}),
  BRAND_SECONDARY_LIGHT: '#9AA0E4',
  BRAND_TERTIARY: '#013276',
  BASE_BACKGROUND: Product.select({default: '#060606', sports_tessel: '#F5F5F5'}),
  BASE_CONTAINER_BACKGROUND: Product.select({default: '#121212', sports_tessel: '#050505'}),
  BASE_CONTAINER_SECONDARY: Product.select({default: '#121212', sports_tessel: '#21262D'}),
  BASE_SURFACE: Product.select({default: '#303030', sports_tessel: '#FFFFFF'}),
  BASE_BORDER: Product.select({default: '#616161', sports_tessel: '#DDDDDD'}),
  DROP_SHADOW: Product.select({default: '#007AFF', sports_tessel: '#F0C356'}),
  ACCENT: '#02D0DD',
  ACCENT_SECONDARY: Product.select({default: '#02D0DD', sports_tessel: '#F2BD2D'}),
  INFO: '#0057FF',
  WARNING: '#FFBA40',
  WARNING_TEXT: Product.select({default: '#FFBA40', sports_tessel: '#BB415E'}),
  ERROR: '#FF003C',
  ERROR_ON_DARK: '#BB415E',
  INCORRECT: '#FF618A',
  SUCCESS: '#00C11D',
  REDEMPTION_WIN: '#F59D36',
  RESCUE: '#64C1ED',
  SYSTEM: '#013276',
  PRIMARY_CTA: Product.select({default: '#0A7AFF', sports_tessel: '#EFB426'}),
  PRIMARY_DOWN: Product.select({default: '#013276', sports_tessel: '#EECC71'}),
  WHITE: '#FFFFFF',
  BLACK: '#000000',
  DARK_GREY: '#262626',
  DARK_GREY_1: '#222222',
  DARK_GREY_2: '#040404',
  APP_BACKGROUND: Product.select({default: '#060606', sports_tessel: '#F5F5F5'}),
  BUTTON_BACKGROUND_DEFAULT: 'grey',
  PLACEHOLDER_TEXT: 'grey',
  ICON_DEFAULT: 'black',
  DISABLE: 'rgba(196,196,196, 0.5)',
  OVERLAY_OPACITY: 'rgba(0,0,0,0.70)',
  LIST_BORDER: '#616161',
  SHADOW: '#000',
  BRAND_SHADOW: '#4D97BA',
  PAYPAL_BUTTON: '#F9AF2D',
  PAYPAL_FONT: '#28356A',
  ICON_STROKE: Product.select({default: '#FFFFFF', sports_tessel: '#171A1D'}),
  ICON_FILL_PRIMARY: Product.select({default: '#013276', sports_tessel: '#EFB426'}),
  ICON_FILL_SECONDARY: Product.select({default: '#D34D13', sports_tessel: '#07B092'}),
  ICON_FILL_OTHER: Product.select({default: '#D34D13', sports_tessel: '#E16428'}),
  ICON_BACKGROUND: Product.select({default: '#383838', sports_tessel: '#DDDDDD'}),
  REWARD_PRIMARY: Product.select({default: '#FADA19', sports_tessel: '#AB1414'}),
  CAROUSEL_INDICATOR: Product.select({default: '#FFFFFF', sports_tessel: '#EFB426'}),
  HERO_PROG_ELIM_ACCENT: Product.select({default: '#FFFFFF', sports_tessel: '#7CE4BF'}),
  COVERAGE: Product.select({default: '#595FAA', sports_tessel: '#0091D8'}),
  COVERAGE_LIGHT: Product.select({default: '#9AA0E4', sports_tessel: '#40ACE2'}),
  NEWS_BORDER: '#587A96',
  LANDING_BACKGROUND: '#18181B',
  SIGNUP_LOGIN_HERO_BACKGROUND: Product.select({default: '#1B70CB', sports_tessel: '#000000'}),
  LIMITED_TIME_BACKGROUND: Product.select({default: '#ED00E3', sports_tessel: '#5145A8'}),
  GLOBAL_LEVEL: '#FADA19',
  GAME_LEVEL: '#6FB8ED',
  GLOBAL_LEVEL_GRADIENT: ['#D06F06', '#FAFF00', '#FAFF00'],
  GLOBAL_LEVEL_POSITIONS: [0, 0.75, 1],
  GAME_LEVEL_GRADIENT: ['#005795', '#0094FF', '#5FBCFF'],
  GAME_LEVEL_POSITIONS: [0, 0.75, 1],
};

/** Maximum luminance of readable text on a light background, from 0 to 1. */
const MAX_TEXT_LUMINANCE = 0.165;
/** Weights of red, green, and blue. */
const LUMINANCE_WEIGHTS = [0.2126, 0.7152, 0.0722];
/**
 * Exponent that approximates the sRGB curve. It turns a channel from 0 to 1 into linear light,
 * which the weights above apply to.
 */
const GAMMA = 2.2;
/**
 * Must agree with APP_BACKGROUND: a light edition that isn't listed here would keep its text
 * colors undarkened.
 */
const hasLightBackground = Product.select({default: false, sports_tessel: true});

/**
 * Darkens a `#RRGGBB` color that would be hard to read on a light background. Does nothing in editions with a dark
 * background.
 */
export function getReadableTextColor(color: string) {
  // '#EFB426' gives [239, 180, 38]. `slice(1)` drops the full match, and a color in another format
  // gives undefined.
  const channels = /^#(..)(..)(..)$/
    .exec(color)
    ?.slice(1)
    .map(digits => Number.parseInt(digits, 16));
  if (!hasLightBackground || !channels) return color;

  // About 0.52 for [239, 180, 38], and 0 for black.
  const luminance = channels.reduce(
    (sum, channel, i) => sum + LUMINANCE_WEIGHTS[i]! * (channel / 255) ** GAMMA,
    0,
  );
  // Multiplying the channels by a factor multiplies the luminance by factor ** GAMMA, so the
  // inverse power reaches the limit: (0.165 / 0.52) ** (1 / 2.2) is about 0.59. The cap of 1 keeps
  // dark colors from being brightened and covers black, where the division gives Infinity.
  const factor = Math.min(1, (MAX_TEXT_LUMINANCE / luminance) ** (1 / GAMMA));
  // [239, 180, 38] becomes 'rgb(142,107,23)'. On a light background, even a color that is dark
  // enough changes from hex to `rgb()` notation.
  return `rgb(${channels.map(channel => Math.round(channel * factor)).join(',')})`;
}
