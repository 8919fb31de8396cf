/*
 * Defines the styles that the components of the deposit form share, with base values for all of
 * them and different values for a few in one edition.
 */
import {COLORS, createThemedStyles, hp, scaledWidth, Typography, wp} from '@/theme';
import {convertHexToRGBA} from '@/utils';

/**
 * The edition restates only `amount` and `amountInput`. When changing either of them in `base`,
 * check the edition's values as well, because they set some of the same or related properties.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {paddingHorizontal: scaledWidth(16), paddingVertical: 0},
    promotion: {alignItems: 'center'},
    section: {marginTop: scaledWidth(24)},
    amount: {paddingTop: scaledWidth(24)},
    amountInput: {minWidth: scaledWidth(250)},
    // Reserves space for the error message, so the buttons below don't move while the player types.
    errorArea: {justifyContent: 'center', minHeight: scaledWidth(32)},
    error: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scaledWidth(6)},
    errorText: {...Typography.BODY, flexShrink: 1, color: COLORS.ERROR},
    pills: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: scaledWidth(8),
    },
    pill: {paddingHorizontal: scaledWidth(12), minWidth: wp(20)},
    methods: {gap: scaledWidth(8)},
    noMethods: {...Typography.BODY, textAlign: 'center', margin: scaledWidth(32)},
    loadingOverlay: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
  },
  editions: {
    sports_tessel: {
      amount: {paddingTop: hp(3)},
      amountInput: {borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    },
  },
});
/**
 * Exported separately so that components can import the styles directly, without going through
 * `themedStyles`.
 */
export const {styles} = themedStyles;
