/*
 * Tells the player that the picks couldn't be loaded and offers a retry. Pressing the button runs
 * `onPress` through `useRunIfNotBusy`, whose busy flag swaps the whole page for a spinner. When
 * the flag clears, the message returns with the text for the current `error`, unless the parent
 * has replaced this component.
 */
import {View} from 'react-native';

import {t} from '@/i18n';
import {ReloadIcon} from '@/icons';
import {COLORS, createThemedStyles, hp, scaledWidth} from '@/theme';
import {isNotFoundError, type OperationError} from '@/utils/errors';
import {useRunIfNotBusy} from '@/utils/useRunIfNotBusy';

import {PrimaryButton} from './buttons/PrimaryButton';
import {LoadingSpinner} from './LoadingSpinner';
import {styles} from './messagePage.styles';
import {ScrollView} from './ScrollView';
import {Text} from './Text';

/** Shrinks the image on short screens so that the bottom tabs don't cover the retry button. */
const getImageWidth = () =>
  Math.min(scaledWidth(311), Math.max(scaledWidth(100), hp(100) - scaledWidth(510)));

type Props = {
  /**
   * Only selects the message. The retry button is there for either message.
   */
  error?: OperationError | null;
  /** Refetches the picks. A spinner is visible until the promise settles. */
  onPress: () => Promise<unknown>;
};

/** Error message for a contest whose picks failed to load, with a retry button. */
export function ReloadPicks({error, onPress}: Props) {
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  // Replacing the page also removes the button, so it can't be pressed again during a retry.
  if (isBusy) {
    return (
      <View style={ownStyles.page}>
        <LoadingSpinner loading />
      </View>
    );
  }
  // Prefix of two keys: `pickSelection.contestGone`, for example, leads to
  // `pickSelection.contestGone.title` and `pickSelection.contestGone.content`.
  const translationKey = isNotFoundError(error) ? 'pickSelection.contestGone' : 'pickSelection.errorLoading';
  return (
    <ScrollView style={ownStyles.page} contentContainerStyle={ownStyles.content}>
      <View style={[styles.content, styles.belowTop]}>
        <Text accessibilityRole="header" style={styles.title}>
          {t(`${translationKey}.title`)}
        </Text>
        <Text style={[styles.body, ownStyles.body]}>{t(`${translationKey}.content`)}</Text>
      </View>
      <ReloadIcon width={getImageWidth()} />
      <View style={ownStyles.button}>
        <PrimaryButton
          text={{i18nKey: 'pickSelection.errorLoading.button'}}
          style={styles.button}
          onPress={() => void runIfNotBusy(onPress)}
        />
      </View>
    </ScrollView>
  );
}

/**
 * Named `ownStyles` because `styles` is the imported message page style sheet. `flexGrow` on
 * `content` fills tall screens, and the button's area takes the height that is left.
 */
const {styles: ownStyles} = createThemedStyles({
  base: {
    page: {flex: 1, width: '100%', backgroundColor: COLORS.BASE_BACKGROUND},
    content: {flexGrow: 1, alignItems: 'center'},
    body: {marginBottom: scaledWidth(24)},
    button: {flexGrow: 1, justifyContent: 'center'},
  },
});
