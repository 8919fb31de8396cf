import type {MediaQuery} from './mediaQueries';

/** Styles by media query. Pass them to `createThemedStyles` as `mediaQueries`. */
type StylesByMediaQuery<Styles> = {[query in MediaQuery]: Styles};

/** Limits styles to screens whose height is `min` to `max` times their width. */
const forAspectRatios =
  (min: number, max: number) =>
  <const Styles>(styles: Styles): StylesByMediaQuery<Styles> => ({
    [`@media (min-aspect-ratio: ${min}) and (max-aspect-ratio: ${max})`]: styles,
  });

export const addFortyByEighteen = forAspectRatios(2.18, 2.23);
export const addThirtyNineByEighteen = forAspectRatios(2.15, 2.1799999);
export const addNineteenByNineToSixteenByNine = forAspectRatios(1.8, 2.149999);
export const addNineteenByNineToThirtyFiveByEighteen = forAspectRatios(1.96, 2.149999);
export const addThirtyFiveByEighteenToSixteenByNine = forAspectRatios(1.8, 1.959999);
export const addSixteenByNine = forAspectRatios(1.77, 1.799999);
export const addFifteenByNineToTwelveByEight = forAspectRatios(1.52, 1.7699999);
export const addTwelveByEightAndBelow = forAspectRatios(1.33, 1.5199999);

export const Ratios = {
  FORTY_BY_NINE_BY_EIGHTEEN: addFortyByEighteen,
  THIRTY_NINE_BY_EIGHTEEN: addThirtyNineByEighteen,
  NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE: addNineteenByNineToSixteenByNine,
  NINETEEN_BY_NINE_TO_THIRTY_FIVE_BY_EIGHTEEN: addNineteenByNineToThirtyFiveByEighteen,
  THIRTY_FIVE_BY_EIGHTEEN_TO_SIXTEEN_BY_NINE: addThirtyFiveByEighteenToSixteenByNine,
  SIXTEEN_BY_NINE: addSixteenByNine,
  FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT: addFifteenByNineToTwelveByEight,
  TWELVE_BY_EIGHT_AND_BELOW: addTwelveByEightAndBelow,
};

/** Limits styles to almost square windows, such as half of a split screen. */
export const NEAR_SQUARE_WINDOWS = forAspectRatios(1, 1.5199999);

export const DeviceHeights = {
  SHORT_DEVICES: <Styles>(styles: Styles): StylesByMediaQuery<Styles> => ({
    '@media (max-device-height: 640 )': styles,
  }),
};
