import {View} from 'react-native';

import {LoadingSpinner, PrimaryButton} from '@/components';
import {COLORS} from '@/constants';

import {themedStyles} from './onboarding.styles';

const {styles} = themedStyles;

type Props = {
  i18nKey: string;
  onPress: () => void;
  /** What the step asks for is filled in. */
  isReady: boolean;
  isLoading: boolean;
  dimWhileLoading?: boolean;
};

/** Ends a step. It is dimmed until the step is filled in, and shows that it works on it. */
export const SubmitButton = ({i18nKey, onPress, isReady, isLoading, dimWhileLoading = false}: Props) => (
  <View style={styles.submitButton}>
    <PrimaryButton
      text={{i18nKey}}
      onPress={onPress}
      disabled={!isReady || isLoading}
      visualDisable={!isReady || dimWhileLoading}
    />
    <LoadingSpinner
      loading={isLoading}
      size="small"
      color={COLORS.PRIMARY_TEXT}
      container={styles.submitSpinner}
    />
  </View>
);
