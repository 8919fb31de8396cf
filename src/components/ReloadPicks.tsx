import {View} from 'react-native';

import {t} from '@/i18n';
import {ReloadIcon} from '@/icons';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';
import {isGone, type OperationError} from '@/utils/errors';

import {PrimaryButton} from './buttons/PrimaryButton';
import {themedStyles} from './messagePage.styles';
import {ScrollView} from './ScrollView';
import {Text} from './Text';

const {styles} = themedStyles;

/** Takes the place of a contest's picks that failed to load. */
export function ReloadPicks({error, onPress}: {error?: OperationError | null; onPress: () => void}) {
  const reason = isGone(error) ? 'pickSelection.contestGone' : 'pickSelection.errorLoading';
  return (
    <ScrollView style={ownStyles.page} contentContainerStyle={ownStyles.content}>
      <View style={[styles.content, styles.belowTop]}>
        <Text accessibilityRole="header" style={styles.title}>
          {t(`${reason}.title`)}
        </Text>
        <Text style={[styles.body, ownStyles.body]}>{t(`${reason}.content`)}</Text>
      </View>
      <ReloadIcon width={scaledWidth(311)} />
      <View style={ownStyles.button}>
        <PrimaryButton
          text={{i18nKey: 'pickSelection.errorLoading.button'}}
          style={styles.button}
          onPress={onPress}
        />
      </View>
    </ScrollView>
  );
}

const {styles: ownStyles} = createThemedStyles({
  base: {
    page: {flex: 1, width: '100%', backgroundColor: COLORS.BASE_BACKGROUND},
    content: {flexGrow: 1, alignItems: 'center'},
    body: {marginBottom: scaledWidth(24)},
    button: {flexGrow: 1, justifyContent: 'center'},
  },
});
