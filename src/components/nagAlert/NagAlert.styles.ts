import {NagAlertTypes} from '@/constants/application';
import {COLORS} from '@/theme/colors';
import {createThemedStyles} from '@/theme/mediaQueries';
import {Typography} from '@/theme/typography';
import {scaledWidth} from '@/utils/scaling';
import {convertHexToRGBA} from '@/utils/styles';

export const backgrounds = {
  [NagAlertTypes.SYSTEM]: COLORS.SYSTEM,
  [NagAlertTypes.INFO]: COLORS.INFO,
  [NagAlertTypes.SUCCESS]: COLORS.SUCCESS,
  [NagAlertTypes.WARNING]: COLORS.WARNING,
  [NagAlertTypes.ERROR]: COLORS.ERROR_ON_DARK,
};

export const themedStyles = createThemedStyles({
  base: {
    banner: {position: 'absolute', top: 0, left: 0, width: '100%'},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(16),
      minHeight: scaledWidth(56),
      paddingHorizontal: scaledWidth(16),
      paddingVertical: scaledWidth(12),
    },
    text: {...Typography.BODY, flex: 1, color: COLORS.WHITE},
    link: {color: COLORS.BRAND_PRIMARY, textDecorationLine: 'underline'},
    timer: {
      width: '100%',
      height: scaledWidth(6),
      backgroundColor: convertHexToRGBA(COLORS.WHITE, 0.75),
      transformOrigin: 'left',
    },
  },
  editions: {sports_tessel: {link: {color: COLORS.BASE_BORDER}}},
});
