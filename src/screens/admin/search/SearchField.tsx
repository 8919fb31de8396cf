import {View} from 'react-native';

import {OnboardingInput, PrimaryButton, SecondaryButton, Text} from '@/components';
import type {TextOrKey} from '@/utils';

import {styles} from './search.styles';

type Props<Key extends string> = {
  kinds: Record<Key, TextOrKey>;
  kind: Key;
  onKindChange: (kind: Key) => void;
  text: string;
  onTextChange: (text: string) => void;
};

const label = 'Enter Search Field (Case-Sensitive)';

/** A text, and a choice of what it stands for. */
export function SearchField<Key extends string>({kinds, kind, onKindChange, text, onTextChange}: Props<Key>) {
  return (
    <>
      <View style={styles.kinds}>
        {(Object.keys(kinds) as Key[]).map(key => {
          const Button = key === kind ? PrimaryButton : SecondaryButton;
          return <Button key={key} text={kinds[key]} onPress={() => onKindChange(key)} style={styles.kind} />;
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
