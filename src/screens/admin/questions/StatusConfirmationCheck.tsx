/*
 * A text field that guards a popup's confirm button by comparing what is typed with a status. The
 * text is kept here, while the disabled state belongs to the popup and is reached through its
 * context.
 */
import {useContext, useState} from 'react';

import {TextInput} from '@/components';
import {PopupButtonDisableContext} from '@/components/popup/contexts';
import {t} from '@/i18n';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    field: {
      ...Typography.INPUT,
      width: '100%',
      minHeight: scaledWidth(50),
      marginTop: scaledWidth(12),
      paddingHorizontal: scaledWidth(12),
      borderWidth: 1,
      borderColor: COLORS.BASE_BORDER,
      borderRadius: scaledWidth(3),
    },
  },
});

/** Enables the popup's confirm button once the operator has typed the status in uppercase. */
export function StatusConfirmationCheck({status}: {status: string}) {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const [text, setText] = useState('');
  const label = t('pickSelection.adminButton.confirmation', {status});
  // Runs on each edit, so the button can be disabled again. For `locked`, 'LOCKED' enables it,
  // while 'LOCKE' and 'LOCKED ' disable it. Nothing is set before the first edit, so the popup
  // determines the initial state. The comparison uses `newText` because `text` still holds the
  // previous value during this call.
  const handleChange = (newText: string) => {
    setText(newText);
    setDisabled(newText !== status.toUpperCase());
  };
  return (
    <TextInput
      accessibilityLabel={label}
      placeholder={label}
      placeholderTextColor={COLORS.SECONDARY_TEXT}
      value={text}
      onChangeText={handleChange}
      autoCapitalize="characters"
      autoCorrect={false}
      autoComplete="off"
      style={styles.field}
    />
  );
}
