/*
 * Renders one athlete as a pressable bar and shows whether the athlete is in the squad. A press
 * runs selectChoice, which reads the store at that moment and then adds the pick, removes it or
 * refuses. The memo wrapper skips renders that the parent starts with equal data, while the hooks
 * inside the row can still start their own.
 */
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

/** Operators use this edition to manage questions. They can't add picks. */
const isOperatorEdition = Product.select({default: false, global: true});

type Props = {question: SquadQuestion; contestId: string};

function SquadQuestionRow({question, contestId}: Props) {
  // The memo comparison doesn't see the window size or the time zone, so these two hooks have to
  // trigger the render themselves.
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  // Reducing the answer to a boolean keeps the row from rendering again when other picks change.
  const isPicked = useReduxSelector(state =>
    Boolean(selectSquadQuestionAnswer({contestId, questionId: question._id})(state)),
  );
  const {selectChoice} = useMakeSquadSelection({contestId, question});
  // In the operator edition, a row without a pick can't be pressed. A picked row still can, so an
  // existing pick can be removed.
  const row = (
    <PressableOpacity
      aria-selected={isPicked}
      disabled={isOperatorEdition && !isPicked}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={selectChoice}
      style={styles.row}
    >
      <PlayerSectionBar
        section={question}
        countdownLabel="squad.pickSelection.gameInfo.picksLockIn"
        icon={isPicked ? <Correct width={scaledWidth(24)} color={COLORS.WHITE} /> : undefined}
      />
    </PressableOpacity>
  );
  // Always render the shadow view. Adding it after a pick would remount the row and make the image flicker.
  const rowWithShadow = (
    <FixedShadow collapsable={false} style={isPicked && styles.glow}>
      {row}
    </FixedShadow>
  );
  if (!isOperatorEdition) return rowWithShadow;
  // The icons are siblings of the pressable row, so its overflow: 'hidden' doesn't clip them.
  return (
    <View style={styles.withIcons}>
      {rowWithShadow}
      <AdminIcons question={question} contestId={contestId} />
    </View>
  );
}

/**
 * Row for an athlete who can be added to the squad. Compares questions by value, because each refetch creates new
 * objects.
 */
export const SelectableSquadQuestion = memo(
  SquadQuestionRow,
  (previous, next) => previous.contestId === next.contestId && deepEqual(previous.question, next.question),
);
