import {StyleSheet} from 'react-native';

import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, Typography} from '@/theme';
import {isAndroid} from '@/utils';

export const themedStyles = createThemedStyles({
  base: {
    page: {flex: 1},
    // Hidden bars collapse immediately instead of waiting for their slide-out animation.
    collapsedStepper: {height: 0},
    collapsedContinueBar: {height: 0, justifyContent: 'flex-end'},

    steps: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(40),
      marginBottom: scaledWidth(8),
    },
    circle: {alignItems: 'center', justifyContent: 'center'},
    filled: {backgroundColor: COLORS.BLACK},
    pending: {backgroundColor: COLORS.ICON_BACKGROUND},
    active: {backgroundColor: COLORS.ICON_FILL_SECONDARY},
    stepLabel: {...Typography.BODY_MEDIUM},
    activeLabel: {color: COLORS.WHITE},

    question: {alignItems: 'center', paddingHorizontal: scaledWidth(16), paddingBottom: scaledWidth(16)},
    header: {
      width: scaledWidth(343),
      height: scaledWidth(156),
      borderRadius: scaledWidth(8),
      overflow: 'hidden',
    },
    headerImage: {width: scaledWidth(343), height: scaledWidth(156)},
    headerTexts: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      padding: scaledWidth(12),
    },
    title: {...Typography.MULTI_SPORT_TITLE, color: COLORS.PRIMARY_TEXT},
    longTitle: {fontSize: scaledWidth(28), lineHeight: scaledWidth(32)},
    subTitle: {...Typography.MULTI_SPORT_SUBTITLE, color: COLORS.PRIMARY_TEXT},
    unsupportedType: {...Typography.BODY, padding: scaledWidth(24), textAlign: 'center'},
    choice: {marginTop: scaledWidth(8), marginHorizontal: scaledWidth(8)},

    stat: {alignItems: 'center', gap: scaledWidth(8), marginVertical: scaledWidth(40)},
    statBox: {
      alignItems: 'center',
      justifyContent: 'center',
      width: scaledWidth(263),
      height: scaledWidth(155),
      borderWidth: 1,
      borderColor: COLORS.ICON_BACKGROUND,
      borderRadius: scaledWidth(8),
      backgroundColor: COLORS.WHITE,
    },
    statField: {
      ...Typography.EXACT_STAT,
      width: '100%',
      color: COLORS.BLACK,
      textAlignVertical: 'center',
      // Android ignores `hitSlop` on text fields, so the field fills the box instead.
      ...(isAndroid() && {height: '100%'}),
      // Hides the browser's focus ring, which would overlap the box. The caret shows the focus instead.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    statError: {...Typography.SECONDARY, textAlign: 'center'},

    continueBar: {
      paddingHorizontal: scaledWidth(24),
      paddingTop: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
      borderTopWidth: 1,
      borderTopColor: COLORS.BASE_BORDER,
    },

    summary: {paddingHorizontal: scaledWidth(16), gap: scaledWidth(8)},
    summaryTitle: {
      ...Typography.MULTI_SPORT_TITLE,
      color: COLORS.PRIMARY_TEXT,
      marginVertical: scaledWidth(8),
    },
    row: {width: scaledWidth(340)},
    rowText: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: scaledWidth(60),
      right: scaledWidth(10),
      justifyContent: 'center',
    },
    answer: {...Typography.SUB_TITLE_FONT, fontSize: scaledWidth(14), color: COLORS.TERTIARY_TEXT},
    footer: {marginHorizontal: scaledWidth(-16)},
  },
});
export const {styles} = themedStyles;
