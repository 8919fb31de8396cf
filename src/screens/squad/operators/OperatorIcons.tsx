/*
 * Places operator controls in a row over the top right corner of the surrounding view. The row
 * holds one control, which changes with the question's grouping: it appears for gameAndTimeFilter
 * and is left out otherwise.
 */
import {View} from 'react-native';

import {QuestionGroupingTypes} from '@/constants/schema';
import type {SquadQuestion} from '@/services/records';
import {createThemedStyles, scaledWidth} from '@/theme';

import {QuestionTimeUpdate} from './QuestionTimeUpdate';

/**
 * The absolute position takes the row out of the layout, so it doesn't move its siblings.
 */
const {styles} = createThemedStyles({
  base: {
    icons: {
      position: 'absolute',
      top: scaledWidth(6),
      right: scaledWidth(20),
      flexDirection: 'row',
      gap: scaledWidth(12),
    },
  },
});

/** Stand at the top right of a player's bar. */
export function OperatorIcons({question, contestId}: {question: SquadQuestion; contestId: string}) {
  const {questionGrouping, lockTime, lockBehavior} = question;
  return (
    <View style={styles.icons}>
      {questionGrouping?.type === QuestionGroupingTypes.gameAndTimeFilter && (
        <QuestionTimeUpdate
          contestId={contestId}
          groupIdentifier={questionGrouping.identifier}
          lockTime={lockTime}
          lockBehavior={lockBehavior}
        />
      )}
    </View>
  );
}
