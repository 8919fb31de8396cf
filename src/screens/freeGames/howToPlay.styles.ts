/*
 * Lays out a page with a centered card and a separate layer, `routes`, that fills its parent. That
 * layer ignores touches, so it can't block the controls it overlaps. `flexGrow` lets the body fill
 * the available height and still grow with longer content.
 */
import {StyleSheet} from 'react-native';

import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, Typography, wp} from '@/theme';

/**
 * `getBottomInsetStyle()` is called once, when this module loads, and not on each render.
 */
export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    content: {flex: 1},
    routes: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    header: {backgroundColor: 'transparent'},
    body: {flexGrow: 1, alignItems: 'center', gap: scaledWidth(24), paddingVertical: scaledWidth(24)},
    card: {
      alignItems: 'center',
      gap: scaledWidth(20),
      width: wp(94),
      padding: scaledWidth(24),
      borderRadius: scaledWidth(24),
      backgroundColor: COLORS.WHITE,
      boxShadow: '0 4px 12px rgba(0, 0, 0, 0.35)',
    },
    logo: {width: scaledWidth(120), height: scaledWidth(120)},
    example: {width: scaledWidth(277), height: scaledWidth(160)},
    prompt: {...Typography.HOW_TO_PLAY_PROMPT, color: COLORS.BLACK},
    win: {color: COLORS.BRAND_PRIMARY},
    prize: {...Typography.BLOCK_TITLE, color: COLORS.BLACK, textAlign: 'center'},
  },
});
export const {styles} = themedStyles;
