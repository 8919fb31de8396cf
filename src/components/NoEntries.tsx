/*
 * Shows a centered title, an optional subtitle and an optional button, in the place of a list
 * without entries. The caller passes translation keys and this component resolves them.
 */
import {View} from 'react-native';

import {Text} from '@/components/Text';
import {t, type TranslationKey} from '@/i18n';
import {useNavigation} from '@/navigation/useNavigation';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

import {SecondaryButton} from './buttons/SecondaryButton';

const {styles} = createThemedStyles({
  base: {
    container: {
      width: '100%',
      alignItems: 'center',
      paddingTop: scaledWidth(90),
      paddingHorizontal: scaledWidth(32),
      gap: scaledWidth(24),
    },
    title: {...Typography.TITLE},
    subTitle: {...Typography.BODY, textAlign: 'center'},
    button: {width: scaledWidth(311)},
  },
});

/**
 * A missing `subTitleKey` renders no element at all, so the container's `gap` adds no extra space
 * for it.
 */
type Props = {titleKey: TranslationKey; subTitleKey?: TranslationKey; hideButton?: boolean};

/** Placeholder for an empty list, with a button that opens the lobby. */
export function NoEntries({titleKey, subTitleKey, hideButton = false}: Props) {
  // The button switches tabs by merging `currentTabIndex: 0` into the navigation options, so it
  // relies on the lobby being the first bottom tab.
  const {mergeOptions} = useNavigation();
  return (
    <View style={styles.container}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(titleKey)}
      </Text>
      {subTitleKey && <Text style={styles.subTitle}>{t(subTitleKey)}</Text>}
      {!hideButton && (
        <SecondaryButton
          text={{i18nKey: 'entries.empty.goToLobby'}}
          style={styles.button}
          onPress={() => mergeOptions({bottomTabs: {currentTabIndex: 0}})}
        />
      )}
    </View>
  );
}
