/*
 * Defines the shared styles of the onboarding screens: tabs, forms, social buttons, the phone code
 * and the username step. Small constants at the top hold values that several entries spread, so
 * that those entries stay alike. `createThemedStyles` takes the base set and partial overrides for
 * 16:9 screens, short devices and one edition; an override names only the properties that differ.
 * An entry that is empty in the base set gets its values from those overrides.
 */
import {
  COLORS,
  createThemedStyles,
  DeviceHeights,
  FONT_WEIGHTS,
  FONTS,
  getReadableTextColor,
  Ratios,
  scaledWidth,
  Typography,
  wp,
} from '@/theme';
import {isIOS} from '@/utils';

/** Matches the width of the text fields. */
const contentWidth = wp(83);

/**
 * Centers content of `contentWidth` by splitting the remaining width over both sides. If `wp(100)`
 * is 400 and `contentWidth` is 332, each side gets (400 - 332) / 2 = 34. `formContainer` and
 * `codeContainer` both spread this. `consent` sets the paddings to 0 because it sits inside
 * `codeContainer`, where they would otherwise apply twice. `as const` keeps '100%' a literal type,
 * which style types need.
 */
const form = {
  width: '100%',
  paddingHorizontal: (wp(100) - contentWidth) / 2,
  paddingVertical: scaledWidth(20),
} as const;

/**
 * iOS combines a font family with a weight, while the other branch names a family that is already
 * bold and so sets no weight. The platform is checked once, when the module loads.
 */
const socialLabel = isIOS()
  ? {fontFamily: FONTS.SF_PRO, fontWeight: FONT_WEIGHTS.MEDIUM}
  : {fontFamily: FONTS.ROBOTO_CONDENSED_BOLD};

/**
 * The color comes after the spread, so it wins over a color in `Typography.LABEL`. The edition
 * override replaces only the color of the links that use this, not their underline.
 */
const textLink = {...Typography.LABEL, color: COLORS.PRIMARY_TEXT, textDecorationLine: 'underline'} as const;

/**
 * Both tab states must add up to the same height below the label, or the label jumps when the tab
 * changes. If `scaledWidth(4)` is 4, an inactive tab has a border of 1 plus a padding of 3, and
 * the active tab a border of 4 plus 0. The short-device overrides use `paddingTop` and
 * `paddingBottom`, which React Native prefers over the `paddingVertical` of the base form.
 * `codeFooter` has a minimum height so that swapping the spinner for the button moves the layout
 * less.
 */
export const themedStyles = createThemedStyles({
  base: {
    backgroundImage: {
      width: '100%',
      height: '100%',
      backgroundColor: COLORS.SIGNUP_LOGIN_HERO_BACKGROUND,
    },
    heroImage: {width: '100%', height: '100%'},

    selector: {flexDirection: 'row'},
    selectorItem: {
      width: '50%',
      height: scaledWidth(68),
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(6),
      borderBottomWidth: 1,
      borderBottomColor: COLORS.BASE_BORDER,
      // Compensates for the thicker border of the active tab.
      paddingBottom: scaledWidth(4) - 1,
    },
    selectorItemActive: {
      borderBottomWidth: scaledWidth(4),
      borderBottomColor: COLORS.BRAND_PRIMARY,
      paddingBottom: 0,
    },
    selectorIcon: {height: scaledWidth(20), justifyContent: 'center'},
    selectorText: {...Typography.LABEL, fontWeight: FONT_WEIGHTS.REGULAR, color: COLORS.SECONDARY_TEXT},
    selectorTextActive: {fontWeight: FONT_WEIGHTS.BOLD, color: COLORS.PRIMARY_TEXT},
    emailIcon: {width: scaledWidth(16.67)},
    phoneIcon: {width: scaledWidth(11.67)},

    formContainer: {...form},
    emailContainer: {},
    phoneContainer: {},
    inputGutter: {height: scaledWidth(20)},
    labelRow: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between'},
    optional: {...Typography.LABEL},

    emailErrorContainer: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(6),
      height: scaledWidth(28),
    },
    emailError: {...Typography.SMALL_HELP, color: COLORS.ERROR_ON_DARK},
    passwordHeaderContainer: {flexDirection: 'row', justifyContent: 'space-between'},
    showHideText: {...textLink},
    rulesContainer: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      height: scaledWidth(32),
    },
    rulesItem: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(4)},
    rulesMark: {width: scaledWidth(15), alignItems: 'center'},
    rulesText: {...Typography.SMALL_HELP},

    forgotPassword: {marginTop: scaledWidth(20)},
    forgotPasswordText: {},
    formLink: {marginTop: scaledWidth(20)},

    bottomNavigationContainer: {
      flexDirection: 'row',
      alignSelf: 'center',
      width: contentWidth,
      gap: scaledWidth(12),
    },
    rowButton: {flex: 1},
    disclaimerContainer: {marginTop: scaledWidth(20)},
    disclaimerText: {
      ...Typography.FOOTER,
      alignSelf: 'center',
      width: scaledWidth(311),
      marginTop: scaledWidth(12),
    },

    socialHero: {aspectRatio: isIOS() ? 1.65 : 2.5},
    socialButtonsContainer: {gap: scaledWidth(12)},
    socialButton: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(8),
      width: scaledWidth(311),
      height: scaledWidth(43),
      borderRadius: scaledWidth(8),
      borderWidth: 1,
      borderColor: 'transparent',
    },
    socialButtonText: {...socialLabel, fontSize: scaledWidth(18)},
    socialSpinner: {left: 'auto', right: scaledWidth(16)},
    appleButton: {backgroundColor: '#000000'},
    appleText: {color: '#FFFFFF'},
    facebookButton: {backgroundColor: '#1877F2'},
    facebookText: {color: '#FFFFFF'},
    googleButton: {backgroundColor: '#FFFFFF', borderColor: '#DDDDDD'},
    googleText: {color: '#000000'},
    modeTitle: {...Typography.TITLE, marginTop: scaledWidth(5), marginBottom: scaledWidth(12)},
    socialFormContainer: {width: '100%'},
    noAccountText: {...Typography.BODY, marginTop: scaledWidth(20), textAlign: 'center'},

    // Keeps the links' enlarged touch areas from overlapping.
    codeLinks: {gap: 22, paddingTop: scaledWidth(16)},
    // Separates the items with a gap, because trailing spaces have no width.
    phoneNumberRow: {flexDirection: 'row', justifyContent: 'center', gap: scaledWidth(4)},
    phoneNumber: {...Typography.BODY, color: getReadableTextColor(COLORS.BRAND_PRIMARY)},
    spacer: {...Typography.BODY},
    codeContainer: {...form},
    consent: {paddingHorizontal: 0, paddingVertical: 0},
    codeFooter: {minHeight: scaledWidth(64), marginTop: scaledWidth(12)},

    usernameHelp: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: scaledWidth(32),
      minHeight: scaledWidth(32),
      marginTop: scaledWidth(10),
    },
    usernameRule: {...Typography.SMALL_HELP, flexShrink: 1, color: COLORS.SECONDARY_TEXT},
    generateSpinner: {left: 'auto', right: '100%', marginRight: scaledWidth(8)},
    generateText: {...textLink},
    promoContainer: {marginTop: scaledWidth(16)},
    skip: {alignSelf: 'center', marginTop: scaledWidth(20)},
    skipText: {...Typography.TEXT_LINK},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE({
      socialHero: {aspectRatio: isIOS() ? 2.25 : 2.5},
      socialButtonsContainer: {gap: scaledWidth(8)},
      formContainer: {paddingVertical: scaledWidth(12)},
      emailContainer: {paddingVertical: scaledWidth(12)},
      phoneContainer: {paddingVertical: scaledWidth(12)},
    }),
    ...DeviceHeights.SHORT_DEVICES({
      selectorItem: {height: scaledWidth(48)},
      selectorIcon: {display: 'none' as const},
      // Keeps the submit button above the keyboard.
      emailContainer: {paddingTop: scaledWidth(4), paddingBottom: scaledWidth(12)},
      formContainer: {paddingTop: scaledWidth(4), paddingBottom: scaledWidth(12)},
      inputGutter: {height: scaledWidth(14)},
      emailErrorContainer: {height: scaledWidth(20)},
      rulesContainer: {height: scaledWidth(22)},
      usernameHelp: {minHeight: scaledWidth(28), marginTop: scaledWidth(6)},
      promoContainer: {marginTop: scaledWidth(8)},
    }),
  },
  editions: {
    sports_tessel: {
      emailContainer: {backgroundColor: COLORS.BASE_SURFACE},
      formContainer: {backgroundColor: COLORS.BASE_SURFACE},
      bottomNavigationContainer: {marginTop: scaledWidth(20)},
      rulesContainer: {justifyContent: 'center'},
      showHideText: {color: COLORS.SECONDARY_TEXT},
      generateText: {color: COLORS.SECONDARY_TEXT},
      forgotPasswordText: {
        color: COLORS.SECONDARY_TEXT,
        fontWeight: FONT_WEIGHTS.BOLD,
        fontSize: scaledWidth(15),
      },
      formLink: {color: COLORS.SECONDARY_TEXT},
    },
  },
});
/**
 * Read once at load, so the screens that import `styles` share one object. `themedStyles` stays
 * exported for code that needs the whole result.
 */
export const {styles} = themedStyles;
