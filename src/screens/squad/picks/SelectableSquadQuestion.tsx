import {deepEqual} from 'fast-equals';
import {memo} from 'react';
import {View} from 'react-native';

import {Correct, FixedShadow, PressableOpacity} from '@/components';
import {Product} from '@/constants/edition';
import {useRerenderOnResize} from '@/platform/dimensions';
import {useRerenderOnTimeZoneChange} from '@/platform/timeZone';
import {PlayerSectionBar} from '@/screens/shared/PlayerSectionBar';
import type {SquadQuestion} from '@/services/records';
import {selectSquadQuestionAnswer, useReduxSelector} from '@/store';
import {COLORS, createThemedStyles, PICK_SELECTION, scaledWidth} from '@/theme';

import {AdminIcons} from '../admin/AdminIcons';
import {useMakeSquadSelection} from './useMakeSquadSelection';

const {styles} = createThemedStyles({
  base: {
    row: {alignSelf: 'center', overflow: 'hidden', width: scaledWidth(343), height: scaledWidth(85)},
    withIcons: {alignSelf: 'center'},
    glow: {...PICK_SELECTION.DROP_SHADOW},
  },
  editions: {
    sports_tessel: {
      row: {borderBottomLeftRadius: scaledWidth(8), borderBottomRightRadius: scaledWidth(8)},
    },
  },
});

/** They look at players and don't draft them. */
const isForOperators = Product.select({default: false, global: true});

type Props = {question: SquadQuestion; contestId: string};

function Question({question, contestId}: Props) {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const isPicked = useReduxSelector(state =>
    Boolean(selectSquadQuestionAnswer({contestId, questionId: question._id})(state)),
  );
  const {selectChoice} = useMakeSquadSelection({contestId, question});
  const row = (
    <PressableOpacity
      aria-selected={isPicked}
      disabled={isForOperators && !isPicked}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={selectChoice}
      style={styles.row}
    >
      <PlayerSectionBar
        section={question}
        countdownLabel="squad.pickSelection.gameInfo.picksLockIn"
        mark={isPicked ? <Correct width={scaledWidth(24)} color={COLORS.WHITE} /> : undefined}
      />
    </PressableOpacity>
  );
  // Always there: a row that moved into it would be drawn from the start, and its face would blink at each tap.
  const shown = (
    <FixedShadow collapsable={false} style={isPicked && styles.glow}>
      {row}
    </FixedShadow>
  );
  if (!isForOperators) return shown;
  return (
    <View style={styles.withIcons}>
      {shown}
      <AdminIcons question={question} contestId={contestId} />
    </View>
  );
}

/** A player to draft. Replies bring new records of all of them: it is drawn again only when its own says something else. */
export const SelectableSquadQuestion = memo(
  Question,
  (before, after) => before.contestId === after.contestId && deepEqual(before.question, after.question),
);
