/*
 * Shows the chosen state in a button and, while open, a scrollable list of options above it. It
 * holds no state of its own: the parent passes in both the value and whether the list is open, and
 * taps are only reported back through the callbacks.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {AngleDown, AngleUp, FieldsLockedContext, PressableOpacity, ScrollView, Text} from '@/components';
import {US_STATES} from '@/constants/usStates';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './VerifyIdentity.styles';

type Props = {
  /**
   * Only read out by screen readers, together with the value, as in "STATE NJ". Without a value,
   * trimming leaves just "STATE".
   */
  label: string;
  /** Code of the selected state, such as 'NJ', or an empty string. */
  value: string;
  /**
   * Picking an option calls only this, not onToggle, so the parent must also close the list if it
   * should disappear.
   */
  onChange: (state: string) => void;
  isOpen: boolean;
  onToggle: () => void;
};

/** Dropdown for US states. Opens upward, because it's near the bottom of the screen. */
export function StateSelect({label, value, onChange, isOpen, onToggle}: Props) {
  // Disables the options as well as the button, so a list that was open when the form got locked
  // can't change the value.
  const isLocked = useContext(FieldsLockedContext);
  const ArrowIcon = isOpen ? AngleUp : AngleDown;
  return (
    <View>
      <PressableOpacity
        accessibilityLabel={`${label} ${value}`.trim()}
        aria-expanded={isOpen}
        disabled={isLocked}
        visualDisable={false}
        onPress={onToggle}
        style={styles.select}
      >
        <Text style={styles.selectText}>{value || '--'}</Text>
        <ArrowIcon width={scaledWidth(14)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
      {isOpen && (
        <View style={styles.list}>
          <ScrollView nestedScrollEnabled>
            {US_STATES.map(state => (
              <PressableOpacity
                key={state}
                aria-selected={state === value}
                disabled={isLocked}
                visualDisable={false}
                onPress={() => onChange(state)}
                style={[styles.option, state === value && styles.selectedOption]}
              >
                <Text style={styles.selectText}>{state}</Text>
              </PressableOpacity>
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  );
}
