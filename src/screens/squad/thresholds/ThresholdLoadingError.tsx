import {View} from 'react-native';

import {PrimaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    block: {alignItems: 'center', alignSelf: 'center'},
    message: {...Typography.BODY, marginBottom: scaledWidth(12), textAlign: 'center'},
    button: {width: scaledWidth(311)},
  },
});

const texts = 'squad.thresholdError';

/** In place of the way on, which needs to know what the squad pays. */
export const ThresholdLoadingError = ({isLoading, tryAgain}: {isLoading: boolean; tryAgain: () => void}) => (
  <View role="alert" style={styles.block}>
    <Text style={styles.message}>{t(`${texts}.message`)}</Text>
    <PrimaryButton
      text={{i18nKey: `${texts}.${isLoading ? 'loading' : 'tryAgain'}`}}
      disabled={isLoading}
      onPress={tryAgain}
      style={styles.button}
    />
  </View>
);
