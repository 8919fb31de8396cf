/*
 * Combines a checkbox and its label so that both call the same `onChange`. The parent owns the
 * checked state. Only the label needs its own handling of locks and double taps here.
 */
import {useContext, useRef} from 'react';
import {View, type GestureResponderEvent} from 'react-native';

import {Checkbox, FieldsLockedContext, Text} from '@/components';
import {detectDoubleTap} from '@/platform/touchable/doubleTaps';
import {createThemedStyles, DeviceHeights, scaledWidth, Typography} from '@/theme';

/**
 * Short devices get smaller margins: 8 above and below instead of 12 and 20.
 */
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
  mediaQueries: DeviceHeights.SHORT_DEVICES({row: {marginTop: scaledWidth(8), marginBottom: scaledWidth(8)}}),
});

type Props = {label: string; isChecked: boolean; onChange: () => void};

/** Checkbox with a tappable label. A double tap on the label toggles the checkbox only once. */
export function LabeledCheckbox({label, isChecked, onChange}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  // Never attached to an element. The ref object stays the same across renders, so it identifies
  // this label to `detectDoubleTap`.
  const labelControl = useRef(null);
  const handleLabelPress = (event: GestureResponderEvent) => {
    // The second tap of a pair is ignored, because it would undo the first.
    if (!detectDoubleTap(labelControl, event)) onChange();
  };
  return (
    <View style={styles.row}>
      <Checkbox accessibilityLabel={label} isChecked={isChecked} onChange={onChange} size={scaledWidth(24)} />
      <Text style={styles.label} onPress={isLocked ? undefined : handleLabelPress}>
        {label}
      </Text>
    </View>
  );
}
