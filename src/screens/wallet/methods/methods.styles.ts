/*
 * Holds the styles shared by the payment method buttons, bank marks and card icons. `base` has the
 * full set, while `shapes` and `editions` list only values that differ for certain screen ratios
 * or for one edition. Components destructure `styles` from the result when their modules load.
 */
import {COLORS, createThemedStyles, Ratios, scaledWidth, Typography} from '@/theme';

/**
 * `bankMark.height` and `cardIcon.width` are read as plain numbers to size icons, so they must
 * stay numeric: the base card icon is 32 wide before scaling, and 24 on the shortest screens.
 * `card` is empty in `base` because `AcceptedCreditCards` applies it everywhere, but only the
 * edition gives it a border. The transparent border on `method` takes up the same space as the
 * edition's coloured one, so the content doesn't shift.
 */
export const themedStyles = createThemedStyles({
  base: {
    method: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: scaledWidth(8),
      minHeight: scaledWidth(70),
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(10),
      borderRadius: scaledWidth(5),
      borderWidth: 1,
      borderColor: 'transparent',
      backgroundColor: COLORS.BASE_SURFACE,
    },
    names: {flexShrink: 1, gap: scaledWidth(2)},
    name: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(10)},
    title: {...Typography.BUTTON, flexShrink: 1, textAlign: 'left'},
    subtitle: {...Typography.BUTTON, fontWeight: '300', textAlign: 'left'},
    extras: {alignItems: 'flex-end', gap: scaledWidth(6)},
    icons: {flexDirection: 'row', alignItems: 'center', gap: scaledWidth(4)},
    tag: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(4),
      paddingHorizontal: scaledWidth(6),
      paddingVertical: scaledWidth(3),
      borderRadius: scaledWidth(3),
    },
    fastest: {backgroundColor: '#22A800'},
    popular: {backgroundColor: '#ED6300'},
    tagText: {...Typography.LABEL, color: COLORS.WHITE},
    bankMark: {height: scaledWidth(20)},
    moreBanks: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT},
    cards: {flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: scaledWidth(2)},
    card: {},
    cardIcon: {width: scaledWidth(32)},
  },
  shapes: {
    ...Ratios.THIRTY_NINE_BY_EIGHTEEN({cardIcon: {width: scaledWidth(30)}}),
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({
      bankMark: {height: scaledWidth(18)},
      cardIcon: {width: scaledWidth(24)},
    }),
    ...Ratios.SIXTEEN_BY_NINE({bankMark: {height: scaledWidth(16)}, cardIcon: {width: scaledWidth(24)}}),
  },
  editions: {
    sports_tessel: {
      method: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)},
      card: {borderWidth: 1, borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(3)},
    },
  },
});
