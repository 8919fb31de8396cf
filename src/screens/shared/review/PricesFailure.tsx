import {View} from 'react-native';

import {PrimaryButton, Text, useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import {useRunIfNotBusy} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    failure: {alignItems: 'center', paddingVertical: scaledWidth(16)},
    title: {...Typography.TITLE},
    text: {...Typography.BODY, marginVertical: scaledWidth(12), textAlign: 'center'},
    retry: {width: '100%'},
  },
});

const texts = 'pickSelection.multiLineReviewEntry';

type Props = {
  isLoading: boolean;
  retry: () => unknown;
  /** The prices are there, but no amount that may be played for. */
  isNothingAllowed?: boolean;
};

/** Stands in for what the picks pay, or for the choice of the amount, when that couldn't be learned. */
export function PricesFailure({isLoading, retry, isNothingAllowed}: Props) {
  const title = t(
    isNothingAllowed ? 'pickSelection.review.noAmount.title' : `${texts}.errors.loadingErrorTitle`,
  );
  const content = t(
    isNothingAllowed ? 'pickSelection.review.noAmount.content' : `${texts}.errors.loadingErrorSubTitle`,
  );
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  // Whoever tries again hears whether that has failed, too.
  useScreenReaderAnnouncement(isBusy ? '' : `${title}\n${content}`);
  return (
    <View role="alert" style={styles.failure}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{content}</Text>
      <PrimaryButton
        text={{i18nKey: `${texts}.buttons.reload`}}
        disabled={isLoading}
        onPress={() => void runIfNotBusy(async () => retry())}
        style={styles.retry}
      />
    </View>
  );
}
