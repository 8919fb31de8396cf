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
  /** Set this if the prices have loaded but no entry fee is allowed. */
  hasNoAllowedFee?: boolean;
};

/** Error message with a retry button. Shown instead of the payouts or the fee picker when they're unavailable. */
export function PricesFailure({isLoading, retry, hasNoAllowedFee}: Props) {
  const [titleKey, contentKey] = hasNoAllowedFee
    ? ['pickSelection.review.noAmount.title', 'pickSelection.review.noAmount.content']
    : [`${texts}.errors.loadingErrorTitle`, `${texts}.errors.loadingErrorSubTitle`];
  const title = t(titleKey);
  const content = t(contentKey);
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  // Clear the announcement during a retry. Otherwise, screen readers wouldn't announce a repeated failure.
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
