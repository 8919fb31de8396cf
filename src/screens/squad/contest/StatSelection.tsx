import {useRef} from 'react';
import type {LayoutChangeEvent, ScrollView as NativeScrollView} from 'react-native';

import {PillButton, ScrollView} from '@/components';
import {tSSR} from '@/i18n';
import {wp} from '@/theme';
import type {I18NType} from '@/utils';

import {themedStyles} from './SquadContest.styles';

const {styles} = themedStyles;

type Props = {
  statistics: {stat: string; title: I18NType}[];
  onPress: (statisticIndex: number) => void;
  selectedStatIndex: number;
};

/** A league's statistics. A single one is no choice. */
export function StatSelection({statistics, onPress, selectedStatIndex}: Props) {
  const strip = useRef<NativeScrollView>(null);
  const laidOut = useRef(new Set<number>());
  if (statistics.length <= 1) return null;

  /** Once for each pill: afterwards the player scrolls. */
  const bringIntoView = (index: number, {nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (laidOut.current.has(index)) return;
    laidOut.current.add(index);
    if (index === selectedStatIndex && layout.x + layout.width > wp(100)) {
      strip.current?.scrollTo({x: layout.x, animated: true});
    }
  };

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.statistics}
      contentContainerStyle={styles.pills}
    >
      {statistics.map(({stat, title}, index) => (
        <PillButton
          key={stat}
          title={tSSR(title)}
          isSelected={index === selectedStatIndex}
          onPress={() => onPress(index)}
          onLayout={event => bringIntoView(index, event)}
          style={styles.pill}
        />
      ))}
    </ScrollView>
  );
}
