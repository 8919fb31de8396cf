/*
 * Holds the styles for the gallery's frame and its example pages, with colors and text styles
 * taken from the theme. Fixed sizes go through `scaledWidth`, so new ones should too, or they
 * won't scale with the rest.
 */
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * Order matters where styles overlap. `iconName` spreads `LABEL` first, so its own font size, line
 * height, and color win. `Example` lists `inset` before `row`: with both, the gap is 12 from
 * `row`, not 8, and the horizontal padding of 16 from `inset` remains, because `row` sets none.
 */
export const themedStyles = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {paddingVertical: scaledWidth(16), gap: scaledWidth(16)},
    title: {...Typography.LARGE_TITLE},
    links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: scaledWidth(12)},
    link: {...Typography.TEXT_LINK},
    group: {gap: scaledWidth(16)},
    example: {gap: scaledWidth(8)},
    caption: {...Typography.CAPTION, paddingHorizontal: scaledWidth(16)},
    inset: {paddingHorizontal: scaledWidth(16), gap: scaledWidth(8)},
    row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: scaledWidth(12)},
    icon: {width: scaledWidth(76), alignItems: 'center', justifyContent: 'flex-end', gap: scaledWidth(4)},
    iconName: {
      ...Typography.LABEL,
      fontSize: scaledWidth(8),
      lineHeight: scaledWidth(10),
      color: COLORS.SECONDARY_TEXT,
    },
    dark: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    secondRow: {backgroundColor: COLORS.BASE_SURFACE},
    levelBar: {flexDirection: 'row', paddingTop: scaledWidth(28)},
    card: {width: '100%', height: scaledWidth(120), borderRadius: scaledWidth(12)},
    formBottom: {marginTop: 'auto'},
    drawerScreen: {flex: 1},
    aboveDrawer: {flex: 1},
    dimmed: {backgroundColor: COLORS.OVERLAY_OPACITY},
    drawer: {height: scaledWidth(300), padding: scaledWidth(24), backgroundColor: COLORS.BASE_SURFACE},
    smallScreen: {height: scaledWidth(240)},
    listRow: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: scaledWidth(60),
      paddingHorizontal: scaledWidth(16),
      gap: scaledWidth(8),
    },
    listText: {flex: 1},
    backdrop: {height: scaledWidth(480)},
  },
});
export const {styles} = themedStyles;
