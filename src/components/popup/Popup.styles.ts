/*
 * Styles the popup from its full-screen layer down to the table cells and buttons. The shade
 * covers the layer, and the box is centered and can't grow beyond the space between the vertical
 * paddings. Long tables and body text scroll within `scrollArea`, whose height limit is lower for
 * the two listed screen ratios. `sports_tessel` changes colors, borders and the corner radius.
 */
import {StyleSheet} from 'react-native';

import {COLORS, createThemedStyles, FONT_WEIGHTS, hp, Ratios, scaledWidth, Typography, wp} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

/**
 * Shared by four text styles, so a change here reaches the title, content, cells and body.
 */
const tesselText = {color: COLORS.SECONDARY_TEXT};

/**
 * Two buttons side by side are 4.5 + 4.5 = 9 scaled units apart. In `base`, even table rows have
 * the color of the box, so only odd rows stand out. `sports_tessel` has it the other way round, so
 * check the row colors whenever the color of the box changes.
 */
export const themedStyles = createThemedStyles({
  base: {
    layer: {flex: 1},
    // Extends below the screen to hide the gap above a sliding keyboard.
    shade: {...StyleSheet.absoluteFill, bottom: -hp(100), backgroundColor: COLORS.OVERLAY_OPACITY},
    center: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: scaledWidth(16)},
    box: {
      width: wp(91.5),
      maxHeight: '100%',
      padding: scaledWidth(16),
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.BASE_SURFACE,
      // Hides the browser's focus ring, because the dialog isn't a control.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    title: {...Typography.TITLE, marginBottom: scaledWidth(12)},
    content: {...Typography.BODY, textAlign: 'center', marginBottom: scaledWidth(12)},
    scrollArea: {flexGrow: 0, maxHeight: scaledWidth(500)},
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: scaledWidth(12),
      paddingHorizontal: scaledWidth(12),
      paddingVertical: scaledWidth(8),
    },
    oddRow: {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND},
    evenRow: {backgroundColor: COLORS.BASE_SURFACE},
    cell: {...Typography.BODY, flexShrink: 1},
    lastCell: {textAlign: 'right'},
    body: {...Typography.BODY, textAlign: 'left', marginVertical: scaledWidth(12)},
    bold: {fontWeight: FONT_WEIGHTS.BOLD},
    buttonRow: {flexDirection: 'row', marginTop: scaledWidth(10)},
    sharedButton: {flex: 1},
    firstOfTwo: {marginRight: scaledWidth(4.5)},
    secondOfTwo: {marginLeft: scaledWidth(4.5)},
    stackedButton: {alignSelf: 'stretch', marginTop: scaledWidth(10)},
  },
  mediaQueries: {
    ...Ratios.SIXTEEN_BY_NINE({scrollArea: {maxHeight: scaledWidth(400)}}),
    ...Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({scrollArea: {maxHeight: scaledWidth(350)}}),
  },
  editions: {
    sports_tessel: {
      shade: {backgroundColor: convertHexToRGBA(COLORS.BLACK, 0.75)},
      box: {borderWidth: 2, borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(16)},
      title: tesselText,
      content: tesselText,
      cell: tesselText,
      body: tesselText,
      oddRow: {backgroundColor: COLORS.BASE_SURFACE},
      evenRow: {backgroundColor: COLORS.BASE_BACKGROUND},
    },
  },
});
export const {styles} = themedStyles;
