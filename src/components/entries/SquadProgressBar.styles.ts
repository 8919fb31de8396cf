/*
 * Styles the squad progress bar as stacked strips: title and thresholds, segments, then
 * multipliers. The numbers are positioned absolutely and get their `left` from the component,
 * while the segments share the width equally.
 */
import {COLORS, createThemedStyles, getReadableTextColor, scaledWidth, Typography} from '@/theme';

/**
 * More than half the segment height of 12, so the outer ends of the bar are round.
 */
const barRadius = scaledWidth(20);

/** Lets long numbers, such as 12.55x, overflow their container. */
const levelNumber = {...Typography.LABEL, marginHorizontal: -scaledWidth(12), textAlign: 'center'} as const;

/**
 * The title is 29% wide so that it ends before the first threshold, which starts at 29% or 30%.
 * The negative margins of `levelNumber` widen a 25-wide label to 25 + 2 × 12 = 49 for its text,
 * which stays centered.
 */
export const themedStyles = createThemedStyles({
  base: {
    canceled: {
      alignItems: 'flex-end',
      paddingTop: scaledWidth(3),
      paddingRight: scaledWidth(12),
      paddingBottom: scaledWidth(1),
    },
    row: {flexDirection: 'row', paddingVertical: scaledWidth(12)},
    bar: {flex: 1},
    indicator: {width: scaledWidth(60), alignItems: 'center', paddingTop: scaledWidth(5)},

    titleRow: {minHeight: scaledWidth(14), justifyContent: 'flex-end'},
    title: {...Typography.LABEL, width: '29%', color: COLORS.SECONDARY_TEXT},
    label: {position: 'absolute', bottom: 0, width: scaledWidth(25)},
    wideLabel: {width: scaledWidth(35)},
    threshold: {...levelNumber, color: COLORS.TERTIARY_TEXT},

    segments: {flexDirection: 'row', gap: scaledWidth(2), paddingVertical: scaledWidth(6)},
    segment: {flex: 1, height: scaledWidth(12), overflow: 'hidden', backgroundColor: COLORS.BASE_BORDER},
    firstSegment: {borderTopLeftRadius: barRadius, borderBottomLeftRadius: barRadius},
    lastSegment: {borderTopRightRadius: barRadius, borderBottomRightRadius: barRadius},
    finalColor: {backgroundColor: COLORS.SUCCESS},
    fill: {height: '100%'},

    multipliers: {height: scaledWidth(20)},
    multiplierLabel: {position: 'absolute', top: 0, width: scaledWidth(25)},
    multiplier: {...levelNumber, color: COLORS.SECONDARY_TEXT},
    lastAchieved: {color: getReadableTextColor(COLORS.SUCCESS)},
  },
  editions: {sports_tessel: {threshold: {color: COLORS.PRIMARY_TEXT}}},
});
export const {styles} = themedStyles;
