import {COLORS, createThemedStyles, FONTS, scaledWidth, Typography} from '@/theme';

/** White in every edition, because the images are always dark. */
const textOnImage = {...Typography.SECONDARY, color: COLORS.WHITE};
/** The background color is visible until the image has loaded. */
const imageContainer = {
  borderRadius: scaledWidth(8),
  overflow: 'hidden',
  backgroundColor: COLORS.BASE_CONTAINER_SECONDARY,
} as const;
const corner = {position: 'absolute', padding: scaledWidth(8)} as const;

export const themedStyles = createThemedStyles({
  base: {
    tile: {
      width: scaledWidth(304),
      height: scaledWidth(150),
      ...imageContainer,
    },
    heroTile: {width: '100%', height: '100%', ...imageContainer},
    subtitle: {...textOnImage, ...corner, top: 0, left: 0, maxWidth: '70%', textAlign: 'left'},
    time: {...textOnImage, ...corner, top: 0, right: 0},
    entries: {
      ...corner,
      bottom: 0,
      right: 0,
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(4),
    },
    entriesCount: {...textOnImage},
    prize: {
      position: 'absolute',
      left: '50%',
      top: 0,
      bottom: 0,
      justifyContent: 'center',
      marginLeft: scaledWidth(15),
    },
    heroPrize: {bottom: undefined, top: scaledWidth(48)},
    heroPrizes: {bottom: undefined, top: scaledWidth(37)},
    amount: {
      fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
      fontSize: scaledWidth(30),
      lineHeight: scaledWidth(34),
      color: COLORS.WHITE,
    },
    prizeDescription: {...textOnImage, textAlign: 'left'},
    callToAction: {
      ...Typography.SECONDARY,
      position: 'absolute',
      bottom: scaledWidth(16),
      alignSelf: 'center',
      paddingVertical: scaledWidth(8),
      paddingHorizontal: scaledWidth(20),
      borderRadius: scaledWidth(16),
      overflow: 'hidden',
      color: COLORS.BLACK,
      backgroundColor: COLORS.WHITE,
    },
  },
});
export const {styles} = themedStyles;
