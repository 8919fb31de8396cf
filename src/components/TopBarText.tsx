import {View} from 'react-native';

import {Text} from '@/components/Text';
import {t, type TranslationKey} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {isAndroid} from '@/utils/platform';

/** Length in characters. Longer titles use a smaller font. */
const MAX_NORMAL_LENGTH = 30;

const {styles} = createThemedStyles({
  base: {
    leftAligned: {justifyContent: 'center'},
    title: {...Typography.TITLE},
    leftAlignedTitle: {textAlign: 'left'},
    longTitle: {fontSize: scaledWidth(19)},
  },
  editions: {sports_tessel: {title: {color: COLORS.TERTIARY_TEXT}}},
});

type Props = {
  text?: TranslationKey;
  /** Translated title to show instead of `text`. Can be empty. */
  overrideText?: string | null;
};

/** Title of a top bar, left-aligned on Android and centered on iOS. */
export function TopBarText({text = '', overrideText}: Props) {
  const title = overrideText ?? t(text);
  const isLeftAligned = isAndroid();
  return (
    <View style={isLeftAligned && [styles.leftAligned, {height: navigation.constants().topBarHeight}]}>
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        style={[
          styles.title,
          isLeftAligned && styles.leftAlignedTitle,
          title.length > MAX_NORMAL_LENGTH && styles.longTitle,
        ]}
      >
        {title}
      </Text>
    </View>
  );
}
