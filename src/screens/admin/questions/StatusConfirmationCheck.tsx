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

/** Holds a popup's button back until the operator has typed what is about to happen. */
export function StatusConfirmationCheck({status}: {status: string}) {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const [typed, setTyped] = useState('');
  const label = t('pickSelection.adminButton.confirmation', {status});
  const change = (text: string) => {
    setTyped(text);
    setDisabled(text !== status.toUpperCase());
  };
  return (
    <TextInput
      accessibilityLabel={label}
      placeholder={label}
      placeholderTextColor={COLORS.SECONDARY_TEXT}
      value={typed}
      onChangeText={change}
      autoCapitalize="characters"
      autoCorrect={false}
      autoComplete="off"
      style={styles.field}
    />
  );
}
