/*
 * Submit button with a loading spinner at its right edge. It can't be pressed while the form is
 * incomplete, loading, or locked through `FieldsLockedContext`.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {FieldsLockedContext, LoadingSpinner, PrimaryButton} from '@/components';
import {COLORS, createThemedStyles, DeviceHeights, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    button: {marginTop: scaledWidth(8)},
    spinner: {left: 'auto', right: scaledWidth(16)},
  },
  mediaQueries: DeviceHeights.SHORT_DEVICES({button: {marginTop: 0}}),
});

type Props = {
  i18nKey: string;
  onPress: () => void;
  /** Whether all required fields are filled in. */
  isReady: boolean;
  isLoading: boolean;
  dimWhileLoading?: boolean;
};

export function SubmitButton({i18nKey, onPress, isReady, isLoading, dimWhileLoading = false}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  // Blocking and dimming are separate: by default, a complete form that is loading gets `disabled`
  // but not `visualDisable`, so the button keeps its normal look behind the spinner.
  return (
    <View style={styles.button}>
      <PrimaryButton
        text={{i18nKey}}
        onPress={onPress}
        disabled={!isReady || isLoading || isLocked}
        visualDisable={!isReady || dimWhileLoading}
      />
      <LoadingSpinner
        loading={isLoading}
        size="small"
        color={COLORS.PRIMARY_TEXT}
        container={styles.spinner}
      />
    </View>
  );
}
