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

/** Stands in for what the picks pay when that couldn't be learned. */
export const PricesFailure = ({isLoading, retry}: {isLoading: boolean; retry: () => unknown}) => (
  <View role="alert" style={styles.failure}>
    <Text style={styles.title}>{t(`${texts}.errors.loadingErrorTitle`)}</Text>
    <Text style={styles.text}>{t(`${texts}.errors.loadingErrorSubTitle`)}</Text>
    <PrimaryButton
      text={{i18nKey: `${texts}.buttons.reload`}}
      disabled={isLoading}
      onPress={() => void retry()}
      style={styles.retry}
    />
  </View>
);
