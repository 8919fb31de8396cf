import {useState, type ComponentProps} from 'react';
import {View} from 'react-native';

import {OnboardingInput, OnboardingInputHeader, PressableOpacity, Text} from '@/components';
import {t} from '@/i18n';

import {styles} from './onboarding.styles';

type Props = Omit<ComponentProps<typeof OnboardingInput>, 'accessibilityLabel' | 'secureTextEntry'> & {
  label: string;
  /** Lets the OS suggest a new password instead of a saved one. */
  isNew?: boolean;
};

export function PasswordInput({label, isNew = false, ...props}: Props) {
  const [isHidden, setIsHidden] = useState(true);
  return (
    <View>
      <View style={styles.passwordHeaderContainer}>
        <OnboardingInputHeader text={label} />
        <PressableOpacity hitSlop={12} onPress={() => setIsHidden(!isHidden)}>
          <Text style={styles.showHideText}>
            {t(isHidden ? 'onboarding.inputs.show' : 'onboarding.inputs.hide')}
          </Text>
        </PressableOpacity>
      </View>
      <OnboardingInput
        accessibilityLabel={label}
        autoComplete={isNew ? 'new-password' : 'current-password'}
        textContentType={isNew ? 'newPassword' : 'password'}
        secureTextEntry={isHidden}
        {...props}
      />
    </View>
  );
}
