import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'space-evenly',
      gap: scaledWidth(16),
      paddingVertical: scaledWidth(16),
    },
    title: {...Typography.LARGE_TITLE},
    buttons: {width: scaledWidth(311), gap: scaledWidth(16)},
  },
});
