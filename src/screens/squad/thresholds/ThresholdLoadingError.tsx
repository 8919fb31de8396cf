import {View} from 'react-native';

import {PrimaryButton, Text, useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import {useRunIfNotBusy} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    block: {alignItems: 'center', alignSelf: 'center'},
    message: {...Typography.BODY, marginBottom: scaledWidth(12), textAlign: 'center'},
    button: {width: scaledWidth(311)},
  },
});

const texts = 'squad.thresholdError';

type Props = {isLoading: boolean; tryAgain: () => Promise<unknown>};

/** Error message with a retry button. Replaces the continue or pay button if the thresholds fail to load. */
export function ThresholdLoadingError({isLoading, tryAgain}: Props) {
  const message = t(`${texts}.message`);
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  // Clear the announcement during a retry so that screen readers repeat it if the retry fails.
  useScreenReaderAnnouncement(isBusy ? '' : message);
  return (
    <View role="alert" style={styles.block}>
      <Text style={styles.message}>{message}</Text>
      <PrimaryButton
        text={{i18nKey: `${texts}.${isLoading ? 'loading' : 'tryAgain'}`}}
        disabled={isLoading}
        onPress={() => void runIfNotBusy(tryAgain)}
        style={styles.button}
      />
    </View>
  );
}
