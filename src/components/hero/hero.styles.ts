/*
 * Styles the hero content and the collapsing header. The media queries replace only the ratio of
 * `header`, from 2 up to 4 on the shortest screens, while `fixedHeader` stays at 2.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, Ratios, scaledWidth, Typography, wp} from '@/theme';

/**
 * `HeroHeader` divides by the two header ratios, so both must stay numbers. `collapsible` has to
 * hide its overflow, or the shifted content would show above the header. In the edition, the
 * undefined height clears the fixed one so that the ratio decides: a width of 300 gives a height
 * of 162.4.
 */
export const themedStyles = createThemedStyles({
  base: {
    header: {aspectRatio: 2},
    fixedHeader: {aspectRatio: 2},
    collapsible: {width: '100%', overflow: 'hidden'},
    content: {width: '100%', alignItems: 'center', justifyContent: 'center'},
    largeTitle: {...Typography.LARGE_TITLE},
    title: {...Typography.TITLE, marginBottom: scaledWidth(8)},
    subtitle: {...Typography.SUB_TITLE, width: wp(83), color: COLORS.SECONDARY_TEXT},
    logoArea: {width: '100%', height: '100%', backgroundColor: COLORS.SIGNUP_LOGIN_HERO_BACKGROUND},
    logo: {width: '100%', height: '100%'},
    customContent: {alignItems: 'center', justifyContent: 'center'},
    image: {width: wp(100), height: scaledWidth(203)},
    button: {position: 'absolute', alignSelf: 'center'},
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({header: {aspectRatio: 3}}),
    ...Ratios.SIXTEEN_BY_NINE({header: {aspectRatio: 3}}),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({header: {aspectRatio: 3}}),
    ...Ratios.TWELVE_BY_EIGHT_AND_BELOW({header: {aspectRatio: 4}}),
  },
  editions: {
    sports_tessel: {
      collapsible: {backgroundColor: COLORS.BASE_BACKGROUND},
      largeTitle: {color: COLORS.SECONDARY_TEXT},
      title: {color: COLORS.SECONDARY_TEXT},
      subtitle: {fontWeight: FONT_WEIGHTS.MEDIUM},
      image: {width: '100%', height: undefined, aspectRatio: 375 / 203},
    },
  },
});
export const {styles} = themedStyles;
