/*
 * Lays operator controls over the top right of a question's row. The sportsbook control is
 * rendered for every question, with an undefined `pairingId` if there is no sportsbook data. The
 * time control needs a question grouped by game and time filter, and its key is the group's
 * identifier, so a different group mounts a new control instead of inheriting the old one's local
 * state.
 */
import {View} from 'react-native';

import {QuestionGroupingTypes} from '@/constants/schema';
import type {SquadQuestion} from '@/services/records';
import {createThemedStyles, scaledWidth} from '@/theme';

import {QuestionTimeUpdate} from './QuestionTimeUpdate';
import {SportsbookRefreshManager} from './SportsbookRefreshManager';

const {styles} = createThemedStyles({
  base: {
    icons: {
      position: 'absolute',
      top: scaledWidth(3),
      right: scaledWidth(20),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaledWidth(12),
    },
  },
});

/** Buttons for operators in the top right corner of a question's row. */
export function AdminIcons({question, contestId}: {question: SquadQuestion; contestId: string}) {
  const {questionGrouping, lockTime, lockBehavior, sportsbookData} = question;
  return (
    <View style={styles.icons}>
      <SportsbookRefreshManager pairingId={sportsbookData?.pairingId} />
      {questionGrouping?.type === QuestionGroupingTypes.gameAndTimeFilter && (
        <QuestionTimeUpdate
          key={questionGrouping.identifier}
          contestId={contestId}
          groupIdentifier={questionGrouping.identifier}
          lockTime={lockTime}
          lockBehavior={lockBehavior}
        />
      )}
    </View>
  );
}
