import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';

import {Text, TextInput, useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {keyboard} from '@/platform/keyboard';
import type {AnswerRange} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {isDefined} from '@/utils';

import {styles} from './multiSport.styles';
import {parseNumberAnswer} from './parseNumberAnswer';

type Props = {
  label: string;
  range?: AnswerRange;
  /** The accepted answer. */
  currentValue?: string;
  /** Called with each number that may be answered, and with an empty text when there is none any more. */
  onSubmitEditing: (number: string) => void;
  onBlur: () => void;
};

/** Keeps what is typed while the player types: half of "10" may be too little, and is no answer yet. */
export function MultiSportExactStat({label, range, currentValue = '', onSubmitEditing, onBlur}: Props) {
  const [draft, setDraft] = useState<string>();
  const [hasKeyboard, setHasKeyboard] = useState(false);
  const [errors, setErrors] = useState<string[]>([]);
  useScreenReaderAnnouncement(errors.join('\n'));
  // Android's back button takes the keyboard away and leaves the focus.
  useEffect(() => keyboard.onHide(() => setHasKeyboard(false)), []);

  /** The answer that stands when what is typed turns out to be none: nobody meant the "99" on the way to "999". */
  const fallback = useRef<string>(undefined);
  /** The keyboard covers why: who has finished stays to read it. */
  const isRefused = useRef(false);

  const change = (text: string) => {
    setDraft(text);
    fallback.current ??= currentValue;
    isRefused.current = false;
    if (!text) {
      fallback.current = '';
      return onSubmitEditing('');
    }
    const read = parseNumberAnswer(text, range);
    if ('error' in read) {
      const {error, max, min} = read;
      const least = isDefined(min) ? [t('multiSport.minValue', {min})] : [];
      setErrors([t(`multiSport.${error}`, {max}), ...least]);
      isRefused.current = true;
      onSubmitEditing(fallback.current);
      return undefined;
    }
    setErrors([]);
    onSubmitEditing(read.number);
  };

  return (
    <View style={styles.stat}>
      <View style={styles.statBox}>
        <TextInput
          accessibilityLabel={label}
          value={draft ?? currentValue}
          onChangeText={change}
          onFocus={() => {
            setDraft(currentValue);
            setHasKeyboard(true);
          }}
          onBlur={() => {
            setDraft(undefined);
            fallback.current = undefined;
            if (!isRefused.current) onBlur();
            isRefused.current = false;
          }}
          placeholder={t('multiSport.tapToEnter')}
          placeholderTextColor={hasKeyboard ? 'transparent' : COLORS.BLACK}
          keyboardType="numeric"
          // Else an iPhone's numbers have no key that leads on.
          returnKeyType="done"
          multiline
          submitBehavior="blurAndSubmit"
          // Browsers know it by its older name.
          blurOnSubmit
          hitSlop={{
            top: scaledWidth(40),
            bottom: scaledWidth(40),
            left: scaledWidth(100),
            right: scaledWidth(100),
          }}
          style={styles.statField}
        />
      </View>
      {errors.length > 0 && (
        <View role="alert">
          {errors.map(error => (
            <Text key={error} style={styles.statError}>
              {error}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}
