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
  currentValue?: string;
  /** Called on every change, not just on submit. If the text is invalid, `number` is the previous answer. */
  onSubmitEditing: (number: string) => void;
  /** Called on blur, unless the text is invalid. */
  onBlur: () => void;
};

/** Text field for a whole number. Shows an error message if the text is invalid. */
export function MultiSportExactStat({label, range, currentValue = '', onSubmitEditing, onBlur}: Props) {
  /** The text while the field has focus. May be invalid. */
  const [draft, setDraft] = useState<string>();
  const [isKeyboardOpen, setIsKeyboardOpen] = useState(false);
  const [errors, setErrors] = useState<string[]>([]);
  useScreenReaderAnnouncement(errors.join('\n'));
  // Don't rely on the blur event, because Android's back button closes the keyboard without blurring the field.
  useEffect(() => keyboard.onHide(() => setIsKeyboardOpen(false)), []);

  /**
   * The answer to restore when the typed text becomes invalid. For example, if the maximum is 500, typing "999" must
   * not leave "99" as the answer.
   */
  const previousAnswer = useRef<string>(undefined);
  /** If true, blurring the field doesn't open the next question, so the error stays visible. */
  const isInvalid = useRef(false);

  const changeText = (text: string) => {
    setDraft(text);
    previousAnswer.current ??= currentValue;
    isInvalid.current = false;
    if (!text) {
      previousAnswer.current = '';
      onSubmitEditing('');
      return;
    }
    const parsedAnswer = parseNumberAnswer(text, range);
    if ('error' in parsedAnswer) {
      const {error, max, min} = parsedAnswer;
      const minError = isDefined(min) ? [t('multiSport.minValue', {min})] : [];
      setErrors([t(`multiSport.${error}`, {max}), ...minError]);
      isInvalid.current = true;
      onSubmitEditing(previousAnswer.current);
      return;
    }
    setErrors([]);
    onSubmitEditing(parsedAnswer.number);
  };

  return (
    <View style={styles.stat}>
      <View style={styles.statBox}>
        <TextInput
          accessibilityLabel={label}
          value={draft ?? currentValue}
          onChangeText={changeText}
          onFocus={() => {
            setDraft(currentValue);
            setIsKeyboardOpen(true);
          }}
          onBlur={() => {
            setDraft(undefined);
            previousAnswer.current = undefined;
            if (!isInvalid.current) onBlur();
            isInvalid.current = false;
          }}
          placeholder={t('multiSport.tapToEnter')}
          placeholderTextColor={isKeyboardOpen ? 'transparent' : COLORS.BLACK}
          keyboardType="numeric"
          // Adds a button that closes the number pad on iOS.
          returnKeyType="done"
          multiline
          submitBehavior="blurAndSubmit"
          // Browsers ignore `submitBehavior` and need this older prop.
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
