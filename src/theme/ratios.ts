import type {MediaQuery} from './mediaQueries';

/** Styles that hold only on some screens: wrapped under the media query that `createThemedStyles` asks. */
type Wrapped<Styles> = {[query in MediaQuery]: Styles};

/** For screens whose height is `min` to `max` times their width, both included. */
const between =
  (min: number, max: number) =>
  <const Styles>(styles: Styles): Wrapped<Styles> => ({
    [`@media (min-aspect-ratio: ${min}) and (max-aspect-ratio: ${max})`]: styles,
  });

export const addFortyByEighteen = between(2.18, 2.23);
export const addThirtyNineByEighteen = between(2.15, 2.1799999);
export const addNineteenByNineToSixteenByNine = between(1.8, 2.149999);
export const addNineteenByNineToThirtyFiveByEighteen = between(1.96, 2.149999);
export const addThirtyFiveByEighteenToSixteenByNine = between(1.8, 1.959999);
export const addSixteenByNine = between(1.77, 1.799999);
export const addFifteenByNineToTwelveByEight = between(1.52, 1.7699999);
export const addTwelveByEightAndBelow = between(1.33, 1.5199999);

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

/** Half a screen, and whatever else is about as wide as high: not everything has room there. */
export const NEAR_SQUARE_WINDOWS = between(1, 1.5199999);

export const DeviceHeights = {
  SHORT_DEVICES: <Styles>(styles: Styles): Wrapped<Styles> => ({
    '@media (max-device-height: 640 )': styles,
  }),
};
