import {View} from 'react-native';

import {PrimaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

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
export const PricesFailure = ({isLoading, retry, isNothingAllowed}: Props) => (
  <View role="alert" style={styles.failure}>
    <Text style={styles.title}>
      {t(isNothingAllowed ? 'pickSelection.review.noAmount.title' : `${texts}.errors.loadingErrorTitle`)}
    </Text>
    <Text style={styles.text}>
      {t(isNothingAllowed ? 'pickSelection.review.noAmount.content' : `${texts}.errors.loadingErrorSubTitle`)}
    </Text>
    <PrimaryButton
      text={{i18nKey: `${texts}.buttons.reload`}}
      disabled={isLoading}
      onPress={() => void retry()}
      style={styles.retry}
    />
  </View>
);
