/*
 * Defines the layout of the list's content, spinners and error messages. The spinner for a first
 * page gets twice the height of the one below loaded rows, and `LoadFailure` uses the taller one
 * during a retry.
 */
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

export const themedStyles = createThemedStyles({
  base: {
    content: {flexGrow: 1},
    fill: {flexGrow: 1},
    centeredFill: {flexGrow: 1, justifyContent: 'center'},
    firstPage: {height: scaledWidth(120)},
    nextPage: {height: scaledWidth(60)},
    failure: {
      alignItems: 'center',
      paddingVertical: scaledWidth(24),
      paddingHorizontal: scaledWidth(32),
      gap: scaledWidth(16),
    },
    failureText: {...Typography.BODY, textAlign: 'center'},
    retry: {width: scaledWidth(200)},
    failedRow: {...Typography.BODY, padding: scaledWidth(16), textAlign: 'center'},
  },
});
export const {styles} = themedStyles;
