/*
 * Holds the banner's colors by alert type and its layout, which is pinned to the top of its
 * container at full width. The mapped type of `alertColors` requires an entry for each member of
 * `NagAlertTypes`, so adding a type without colors fails to compile.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

type BannerColors = {background: string; textColor: string};

/** `textColor` also applies to links and icons. It's black where white text would be hard to read. */
export const alertColors: {[type in NagAlertTypes]: BannerColors} = {
  [NagAlertTypes.SYSTEM]: {background: COLORS.SYSTEM, textColor: COLORS.WHITE},
  [NagAlertTypes.INFO]: {background: COLORS.INFO, textColor: COLORS.WHITE},
  [NagAlertTypes.SUCCESS]: {background: COLORS.SUCCESS, textColor: COLORS.BLACK},
  [NagAlertTypes.WARNING]: {background: COLORS.WARNING, textColor: COLORS.BLACK},
  [NagAlertTypes.ERROR]: {background: COLORS.ERROR_ON_DARK, textColor: COLORS.WHITE},
};

/**
 * The row's minimum height of 56 includes 2 × 12 of padding, so content taller than 32 scaled
 * units makes the banner grow. The timer's left `transformOrigin` keeps its left edge fixed when
 * it is scaled horizontally.
 */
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
    texts: {flex: 1},
    text: {...Typography.BODY},
    detail: {...Typography.BODY_MEDIUM, textAlign: 'left'},
    timer: {
      width: '100%',
      height: scaledWidth(6),
      backgroundColor: convertHexToRGBA(COLORS.WHITE, 0.75),
      transformOrigin: 'left',
    },
  },
});
export const {styles} = themedStyles;
