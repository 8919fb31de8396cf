/*
 * Shows a checkbox with a label that triggers the same `onChange`. It holds no state: the parent
 * passes `isChecked` and has to update it after each change.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {Checkbox, FieldLock, Text} from '@/components';
import {createThemedStyles, DeviceHeights, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(12),
      marginTop: scaledWidth(12),
      marginBottom: scaledWidth(20),
    },
    label: {...Typography.SMALL_HELP, flexShrink: 1},
  },
  shapes: DeviceHeights.SHORT_DEVICES({row: {marginTop: scaledWidth(8), marginBottom: scaledWidth(8)}}),
});

type Props = {label: string; isChecked: boolean; onChange: () => void};

/** A press on the words counts too. */
export function LabelledCheckbox({label, isChecked, onChange}: Props) {
  // Comes from the nearest `FieldLock`, such as the one in `Fields`. While it's true, the label
  // has no press handler at all.
  const isLocked = useContext(FieldLock);
  return (
    <View style={styles.row}>
      <Checkbox accessibilityLabel={label} isChecked={isChecked} onChange={onChange} size={scaledWidth(24)} />
      <Text style={styles.label} onPress={isLocked ? undefined : onChange}>
        {label}
      </Text>
    </View>
  );
}
