import {PillButton, ScrollView} from '@/components';
import {tSSR} from '@/i18n';
import {useScrollToSelected, type I18NType} from '@/utils';

import {styles} from './SquadContest.styles';

type Props = {
  statistics: {stat: string; title: I18NType}[];
  onPress: (statisticIndex: number) => void;
  selectedStatIndex: number;
};

/** Buttons that select one of the league's statistics. Hidden if there is only one. */
export function StatSelection({statistics, onPress, selectedStatIndex}: Props) {
  const {scrollView, onItemLayout} = useScrollToSelected();
  if (statistics.length <= 1) return null;

  return (
    <ScrollView
      ref={scrollView}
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
          onLayout={event => onItemLayout(index, index === selectedStatIndex, event)}
          style={styles.pill}
        />
      ))}
    </ScrollView>
  );
}
