/*
 * Renders one button per option above a text field. It keeps no state: the parent owns both the
 * selected option and the text, and must update them from the callbacks.
 */
import {View} from 'react-native';

import {OnboardingInput, PrimaryButton, SecondaryButton, Text} from '@/components';
import type {TextOrKey} from '@/utils';

import {styles} from './search.styles';

/**
 * `Option` is inferred from the parent's values, so `onSelectOption` receives one of its own keys
 * instead of a plain string.
 */
type Props<Option extends string> = {
  options: Record<Option, TextOrKey>;
  selectedOption: Option;
  onSelectOption: (option: Option) => void;
  text: string;
  onTextChange: (text: string) => void;
};

/**
 * Used both as visible text and as the accessibility label, so the two can't drift apart.
 */
const label = 'Enter Search Field (Case-Sensitive)';

/** Text field with buttons that select what to enter, such as a username or an email address. */
export function SearchField<Option extends string>({
  options,
  selectedOption,
  onSelectOption,
  text,
  onTextChange,
}: Props<Option>) {
  return (
    <>
      <View style={styles.options}>
        {(Object.keys(options) as Option[]).map(option => {
          // The selected option is marked by using a different button component, not by a prop.
          const Button = option === selectedOption ? PrimaryButton : SecondaryButton;
          return (
            <Button
              key={option}
              text={options[option]}
              onPress={() => onSelectOption(option)}
              style={styles.option}
            />
          );
        })}
      </View>
      <View>
        <Text style={styles.label}>{label}</Text>
        <OnboardingInput
          accessibilityLabel={label}
          value={text}
          onChangeText={onTextChange}
          autoComplete="off"
          returnKeyType="done"
        />
      </View>
    </>
  );
}
