/*
 * Shows the selected history type in a field that expands into a list of options. The selection
 * lives here as an index into `tabBarTabs`, and `goToPage` passes the same index to the parent,
 * which keeps its own page state.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {AngleDown, AngleUp, PressableOpacity, Text} from '@/components';
import type {TrackingTabEnum} from '@/constants/presentation';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './ContestTabs.styles';

const getTabLabel = (tab: TrackingTabEnum) => t(`tracking.tabBar.${tab}`);

type Props = {tabBarTabs: TrackingTabEnum[]; goToPage?: (index: number) => void};

/** Dropdown for switching between the paid and free entry history. */
export function HistoryTypeSelector({tabBarTabs, goToPage}: Props) {
  // Starts at 0, so a parent that tracks the page must start there too, as `SettledEntries` does.
  // Otherwise the label and the visible page would differ until the first choice.
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const ArrowIcon = isOpen ? AngleUp : AngleDown;
  // Undefined when `tabBarTabs` is empty, which is why the label is guarded below.
  const selectedTab = tabBarTabs[selectedIndex];

  // Choosing the current option again closes the list and reports the same index once more.
  const selectOption = (index: number) => {
    setIsOpen(false);
    goToPage?.(index);
    setSelectedIndex(index);
  };

  return (
    <View style={styles.selector}>
      <Text style={styles.selectorTitle}>{t('tracking.tabBar.contestType')}</Text>
      <PressableOpacity aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.field}>
        <Text style={styles.fieldText}>{selectedTab && getTabLabel(selectedTab)}</Text>
        <ArrowIcon width={scaledWidth(18)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
      <View style={styles.divider} />
      {isOpen && (
        <View style={styles.options}>
          {tabBarTabs.map((tab, index) => (
            <PressableOpacity
              key={tab}
              role="option"
              aria-selected={index === selectedIndex}
              onPress={() => selectOption(index)}
              style={[styles.option, index === selectedIndex && styles.selectedOption]}
            >
              <Text style={styles.fieldText}>{getTabLabel(tab)}</Text>
            </PressableOpacity>
          ))}
        </View>
      )}
    </View>
  );
}
