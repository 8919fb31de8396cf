/*
 * Shows two translated legal lines below each other, the second with the current year filled in.
 */
import {useState} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {createThemedStyles, scaledWidth, Typography} from '@/theme';

import {TextWrapper} from './text/TextWrapper';

const {styles} = createThemedStyles({
  base: {
    container: {alignSelf: 'center', width: scaledWidth(321), gap: scaledWidth(8)},
    line: {...Typography.FOOTER},
  },
});

/** Problem gambling disclaimer and copyright notice. */
export function GamblingProblemFooter({style}: {style?: StyleProp<ViewStyle>}) {
  // Read once when the footer mounts and kept across renders; a footer that stays mounted over New
  // Year shows the old year.
  const [year] = useState(() => new Date().getFullYear());
  return (
    <View style={[styles.container, style]}>
      <TextWrapper i18nKey="legalDisclaimers.gamblingProblem" style={styles.line} />
      <TextWrapper i18nKey="legalDisclaimers.copyright" additionalOptions={{year}} style={styles.line} />
    </View>
  );
}
