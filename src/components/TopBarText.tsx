import {View} from 'react-native';

import {Text} from '@/components/Text';
import {t, type TranslationKey} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {isAndroid} from '@/utils/platform';

const LONG_TITLE = 30;

const {styles} = createThemedStyles({
  base: {
    leading: {justifyContent: 'center'},
    title: {...Typography.TITLE},
    leadingTitle: {textAlign: 'left'},
    longTitle: {fontSize: scaledWidth(19)},
  },
  editions: {sports_tessel: {title: {color: COLORS.TERTIARY_TEXT}}},
});

type Props = {
  text?: TranslationKey;
  /** A ready title; an empty one counts too. */
  overrideText?: string | null;
};

/** The title that screens put into their top bar, where each platform's players look for it. */
export function TopBarText({text = '', overrideText}: Props) {
  const title = overrideText ?? t(text);
  const isLeading = isAndroid();
  return (
    <View style={isLeading && [styles.leading, {height: navigation.constants().topBarHeight}]}>
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        style={[
          styles.title,
          isLeading && styles.leadingTitle,
          title.length > LONG_TITLE && styles.longTitle,
        ]}
      >
        {title}
      </Text>
    </View>
  );
}
