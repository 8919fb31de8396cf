import {COLORS, createThemedStyles, Ratios, scaledWidth, Typography} from '@/theme';
import {convertHexToRGBA} from '@/utils';

const dense = {panel: {paddingVertical: scaledWidth(12)}, button: {marginVertical: scaledWidth(6)}};

export const themedStyles = createThemedStyles({
  base: {
    panel: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      height: scaledWidth(260),
      alignItems: 'center',
      paddingVertical: scaledWidth(16),
      backgroundColor: COLORS.BASE_SURFACE,
    },
    balance: {
      ...Typography.BODY,
      fontSize: scaledWidth(14),
      lineHeight: scaledWidth(18),
      textAlign: 'center',
    },
    button: {width: scaledWidth(311), marginVertical: scaledWidth(8)},
    otherAmount: {borderColor: COLORS.PRIMARY_CTA},
    close: {},
  },
  shapes: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE(dense),
    ...Ratios.SIXTEEN_BY_NINE({...dense, panel: {...dense.panel, height: scaledWidth(230)}}),
  },
  editions: {sports_tessel: {close: {borderColor: convertHexToRGBA('#c4c4c4', 0.9)}}},
});
