/*
 * Renders a form field that leaves the choosing to the platform's picker. That picker deals in
 * labels and indexes, so the field turns `value` into an index on the way in, and the chosen index
 * back into a value on the way out. It keeps no state of its own: the text changes once the parent
 * passes a new `value`.
 */
import {useContext} from 'react';

import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {AngleDown} from '@/icons/arrows';
import {Picker as SystemPicker} from '@/platform/picker';
import {COLORS, scaledWidth} from '@/theme';

import {FieldsLockedContext} from './FieldsLockedContext';
import {styles} from './inputs.styles';

type Props<Value> = {
  /** Name of the field. Also the title of the native picker. */
  title: string;
  options: {label: string; value: Value}[];
  value: Value;
  onChange: (value: Value) => void;
  /** Shown if `value` isn't one of the options. */
  fallbackText?: string;
};

/** Form field that opens the native picker. */
export function Picker<Value>({title, options, value, onChange, fallbackText = ''}: Props<Value>) {
  const isLocked = useContext(FieldsLockedContext);
  // Compares with `===`, so an object must be the same reference as the one in `options`. Without
  // a match this is -1, and `options[-1]` is undefined, which leads to the fallback text.
  const selectedIndex = options.findIndex(option => option.value === value);
  const text = options[selectedIndex]?.label ?? fallbackText;
  return (
    <SystemPicker
      title={title}
      choices={options.map(({label}) => label)}
      selectedIndex={selectedIndex < 0 ? undefined : selectedIndex}
      text={text}
      onChoose={index => onChange(options[index]!.value)}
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
