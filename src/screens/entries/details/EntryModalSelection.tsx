import {useState} from 'react';
import {LayoutAnimation} from 'react-native';

import {PressableOpacity, Text} from '@/components';
import type {ContestEntry} from '@/services/records';

import {styles as card} from './entryCard.styles';
import {MatchupDropDown} from './MatchupDropDown';
import {PickCard} from './PickCard';
import {formatGameInfo} from './pickLabels';
import type {PickRow} from './pickRows';
import {styles} from './selections.styles';

const settledIndicators = ['win', 'redemptionWin', 'rescueWin', 'canceled', 'tied', 'lose'];

type Props = {
  selection: PickRow;
  entryType: ContestEntry['type'];
};

/** Shows a pick and its result. Tapping a matchup expands it to show all of its players. */
export function EntryModalSelection({selection, entryType}: Props) {
  const [isExpanded, setIsExpanded] = useState(false);
  const isMatchup = selection.question.renderType === 'matchups';

  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setIsExpanded(!isExpanded);
  };

  return (
    <PressableOpacity
      accessibilityRole={isMatchup ? 'button' : undefined}
      aria-expanded={isMatchup ? isExpanded : undefined}
      disabled={!isMatchup}
      visualDisable={false}
      activeOpacity={1}
      onPress={toggle}
      style={styles.row}
    >
      {isExpanded ? (
        <MatchupDropDown selection={selection} />
      ) : (
        <PickCard selection={selection} entryType={entryType} />
      )}
      {settledIndicators.includes(selection.indicator) && (
        <Text style={[card.bottomInfo, styles.gameInfoBelowCard]}>
          {formatGameInfo(selection.selectedElement)}
        </Text>
      )}
    </PressableOpacity>
  );
}
