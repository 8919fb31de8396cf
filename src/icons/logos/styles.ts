import {createThemedStyles, Ratios, scaledWidth, wp} from '@/theme';
import {isAndroid} from '@/utils/platform';

/** Android's top bar doesn't centre its title: there the box fills the bar and centres the logo itself. */
const titleBox = (width: number) =>
  isAndroid()
    ? ({width: wp(100), flex: 1, alignItems: 'center', justifyContent: 'center'} as const)
    : {width};

export const themedStyles = createThemedStyles({
  base: {
    alternateZarnLogoContainer: {marginBottom: wp(3.2)},
    logo: {width: scaledWidth(211)},
    logoContainer: titleBox(scaledWidth(211)),
  },
  shapes: {
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW({alternateZarnLogoContainer: {marginBottom: wp(1)}}),
  },
  editions: {
    sports_tessel: {
      logo: {width: scaledWidth(173), height: scaledWidth(33)},
      logoContainer: titleBox(scaledWidth(173)),
    },
  },
});
