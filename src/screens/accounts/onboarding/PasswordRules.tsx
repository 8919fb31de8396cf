import {View} from 'react-native';

import {CloseIcon, SuccessIcon, Text} from '@/components';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';
import {validatePassword} from '@/utils';

import {passwordRules} from './isAcceptablePassword';
import {styles} from './onboarding.styles';

type IndicatorProps = {message: string; satisfied: boolean};

export const PasswordRuleIndicator = ({message, satisfied}: IndicatorProps) => (
  <View
    accessible
    accessibilityRole="checkbox"
    accessibilityLabel={message}
    aria-checked={satisfied}
    aria-disabled
    style={styles.rulesItem}
  >
    <View style={styles.rulesMark}>
      {satisfied ? (
        <SuccessIcon width={scaledWidth(14.67)} color={COLORS.SUCCESS} />
      ) : (
        <CloseIcon width={scaledWidth(12)} color={COLORS.ERROR_ON_DARK} />
      )}
    </View>
    <Text style={styles.rulesText}>{message}</Text>
  </View>
);

const messages = {
  passwordLength: 'onboarding.validation.passwords.length',
  passwordLetter: 'onboarding.validation.passwords.letter',
  passwordNumber: 'onboarding.validation.passwords.number',
} as const;

/** Shows which rules the password satisfies. Reserves its space while hidden so that the form doesn't jump. */
export function PasswordRules({password, isShown}: {password: string; isShown: boolean}) {
  const results = validatePassword(password);
  return (
    <View style={styles.rulesContainer}>
      {isShown &&
        passwordRules.map(rule => (
          <PasswordRuleIndicator key={rule} message={t(messages[rule])} satisfied={results[rule]} />
        ))}
    </View>
  );
}
