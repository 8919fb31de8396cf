import {useState} from 'react';
import {View} from 'react-native';

import {AngleDown, AngleUp, PressableOpacity, Text} from '@/components';
import type {TrackingTabEnum} from '@/constants/presentation';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './ContestTabs.styles';

const labelOf = (tab: TrackingTabEnum) => t(`tracking.tabBar.${tab}`);

type Props = {tabBarTabs: TrackingTabEnum[]; goToPage?: (index: number) => void};

/** Chooses which history is shown. */
export function HistoryTypeSelector({tabBarTabs, goToPage}: Props) {
  const [chosen, setChosen] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const Angle = isOpen ? AngleUp : AngleDown;

  const choose = (index: number) => {
    setIsOpen(false);
    goToPage?.(index);
    setChosen(index);
  };

  return (
    <View style={styles.selector}>
      <Text style={styles.selectorTitle}>{t('tracking.tabBar.contestType')}</Text>
      <PressableOpacity aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.field}>
        <Text style={styles.fieldText}>{tabBarTabs[chosen] && labelOf(tabBarTabs[chosen])}</Text>
        <Angle width={scaledWidth(18)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
      <View style={styles.divider} />
      {isOpen && (
        <View style={styles.choices}>
          {tabBarTabs.map((tab, index) => (
            <PressableOpacity
              key={tab}
              role="option"
              aria-selected={index === chosen}
              onPress={() => choose(index)}
              style={[styles.choice, index === chosen && styles.chosen]}
            >
              <Text style={styles.fieldText}>{labelOf(tab)}</Text>
            </PressableOpacity>
          ))}
        </View>
      )}
    </View>
  );
}
