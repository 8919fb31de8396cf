import {useContext} from 'react';

import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {AngleDown} from '@/icons/arrows';
import {Picker as SystemPicker} from '@/platform/picker';
import {COLORS, scaledWidth} from '@/theme';

import {FieldsLockedContext} from './FieldsLockedContext';
import {styles} from './inputs.styles';

type Props<Value> = {
  /** What is chosen. */
  title: string;
  options: {label: string; value: Value}[];
  value: Value;
  onChange: (value: Value) => void;
  /** Shown while the value is none of the options. */
  fallbackText?: string;
};

/** A field with one of several values, which the system lets the player choose from. */
export function Picker<Value>({title, options, value, onChange, fallbackText = ''}: Props<Value>) {
  const isLocked = useContext(FieldsLockedContext);
  const position = options.findIndex(option => option.value === value);
  const text = options[position]?.label ?? fallbackText;
  return (
    <SystemPicker
      title={title}
      choices={options.map(({label}) => label)}
      selectedIndex={position < 0 ? undefined : position}
      text={text}
      onChoose={chosen => onChange(options[chosen]!.value)}
      cancelText={t('profile.edit.photo.cancel')}
      disabled={isLocked}
      style={styles.picker}
    >
      <Text numberOfLines={1} aria-hidden style={styles.pickerText}>
        {text}
      </Text>
      <AngleDown width={scaledWidth(14)} color={COLORS.SECONDARY_TEXT} />
    </SystemPicker>
  );
}
