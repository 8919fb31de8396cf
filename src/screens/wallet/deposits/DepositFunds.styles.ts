import {COLORS, createThemedStyles, hp, scaledWidth, Typography, wp} from '@/theme';
import {convertHexToRGBA} from '@/utils';

export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {paddingHorizontal: scaledWidth(16), paddingVertical: 0},
    promotion: {alignItems: 'center'},
    section: {marginTop: scaledWidth(24)},
    amount: {paddingTop: scaledWidth(24)},
    field: {minWidth: scaledWidth(250)},
    error: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaledWidth(6),
      marginTop: scaledWidth(8),
    },
    errorText: {...Typography.BODY, flexShrink: 1, color: COLORS.ERROR},
    pills: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: scaledWidth(8),
      marginTop: scaledWidth(16),
    },
    pill: {paddingHorizontal: scaledWidth(12), minWidth: wp(20)},
    methods: {gap: scaledWidth(8)},
    note: {...Typography.BODY, textAlign: 'center', margin: scaledWidth(32)},
    working: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
  },
  editions: {
    sports_tessel: {
      amount: {paddingTop: hp(3)},
      field: {borderWidth: 1, borderColor: COLORS.BASE_BORDER},
    },
  },
});
