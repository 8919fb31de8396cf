import {deepEqual} from 'fast-equals';
import {memo} from 'react';
import {View} from 'react-native';

import {FixedShadow, LockIcon, prizeConfigs} from '@/components';
import {Product} from '@/constants/edition';
import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {MultiLineQuestionType, OpenEnum, QuestionGroupType} from '@/services/records';
import {useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, scaledWidth} from '@/theme';
import {isDefined} from '@/utils';

import {ManagedQuestion} from '../admin/ManagedQuestion';
import {getPickSlots} from '../picks/selectionRules';
import {useMakePickEmSelection} from '../picks/useMakePickEmSelection';
import {Choice} from './Choice';
import {styles} from './MultiLineQuestion.styles';
import {QuestionTitle} from './QuestionTitle';
import {selectQuestionPick, selectWouldReplacePick} from './questionSelectors';
import {getLockPosition, getShownLine, toSingleQuestionGroup} from './questionView';

const isForOperators = Product.select({default: false, global: true});

type Props = {
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  contestId: string;
  contestRenderType?: OpenEnum<ContestRenderTypes>;
  isLastItem?: boolean;
  /** Adds the glow that marks promotions. */
  promoSection?: boolean;
  /** Shows the line that the player picked. Set this to false if each line has its own row. */
  renderSelection?: boolean;
  /** Hides the button that opens the other lines. Set this on the review screen. */
  forSummary?: boolean;
  /** Status of the question. Only operators see questions that aren't available. */
  status?: QuestionStatus;
  /** Runs after each tap on a choice, even if the pick is rejected. */
  onSelection?: () => void;
};

const LockedChoice = () => (
  <View style={styles.lockedChoice}>
    <LockIcon width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
  </View>
);

type MaskProps = ContestScope & {question: MultiLineQuestionType; slots: string[]};

/**
 * Dims a question if a pick on it would replace another pick. This is a separate component so that only the mask
 * re-renders.
 */
function ReplacementMask({question, slots, ...scope}: MaskProps) {
  const wouldReplacePick = useReduxSelector(selectWouldReplacePick(scope, question._id, slots));
  return wouldReplacePick && <View style={styles.mask} />;
}

function Question({
  section,
  question,
  contestId,
  contestRenderType = ContestRenderTypes.multiLine,
  isLastItem = false,
  promoSection = false,
  renderSelection = true,
  forSummary = false,
  status = QuestionStatus.available,
  onSelection,
}: Props) {
  useRerenderOnResize();
  const scope = {contestId, contestRenderType};
  const slots = getPickSlots(question, section, contestRenderType);
  const {pickedChoiceId, pickedMultiplier, prizeType} = useReduxSelector(
    selectQuestionPick(scope, question._id),
  );
  const {selectChoice} = useMakePickEmSelection({
    ...scope,
    questionId: question._id,
    sportdataKeys: slots,
    selectionData: toSingleQuestionGroup(section, question),
  });

  const hasPick = Boolean(pickedChoiceId);
  const line = getShownLine(question, renderSelection ? pickedChoiceId : undefined);
  const choices = line?.c ?? [];
  const isLinePicked = hasPick && choices.some(([id]) => id === pickedChoiceId);
  const isOtherLinePicked = hasPick && !isLinePicked;
  // The server's title contains the number to beat of the primary line, or none.
  const needsLineInTitle = isLinePicked || !isDefined(question.qT.o?.line);
  const showsLock = !renderSelection && !promoSection && !forSummary;
  const lockPosition = showsLock ? getLockPosition(question, choices) : undefined;

  const row = (
    <View
      style={[
        styles.row,
        section.periodClassifier !== 'fullGame' && styles.tallRow,
        isLastItem ? styles.lastRow : styles.separator,
      ]}
    >
      <QuestionTitle
        {...scope}
        section={section}
        question={question}
        status={status}
        line={needsLineInTitle ? line?.l : undefined}
        hasOtherLines={question.c.length > 1 && !forSummary}
      />
      <View style={styles.choices}>
        {lockPosition === 'before' && <LockedChoice />}
        {choices.map((choice, index) => {
          const [choiceId, , currentMultiplier] = choice;
          const isPicked = choiceId === pickedChoiceId;
          return (
            <Choice
              key={index}
              question={question}
              choice={choice}
              multiplier={isPicked && pickedMultiplier !== currentMultiplier ? pickedMultiplier : undefined}
              contestRenderType={contestRenderType}
              isPicked={isPicked}
              isDimmed={isLinePicked && !isPicked}
              pickStyle={prizeConfigs[prizeType].pick}
              onPress={() => {
                selectChoice({choiceId, multiplier: currentMultiplier});
                onSelection?.();
              }}
            />
          );
        })}
        {lockPosition === 'after' && <LockedChoice />}
      </View>
      {isOtherLinePicked ? (
        <View style={styles.mask} />
      ) : (
        <ReplacementMask {...scope} question={question} slots={slots} />
      )}
    </View>
  );
  const framedRow = promoSection ? (
    <View style={styles.promoFrame}>
      <FixedShadow style={styles.promoShadow}>{row}</FixedShadow>
    </View>
  ) : (
    row
  );
  if (!isForOperators || !renderSelection) return framedRow;
  return (
    <ManagedQuestion section={section} question={question} contestId={contestId} status={status}>
      {framedRow}
    </ManagedQuestion>
  );
}

const getComparedProps = ({section, question, isLastItem}: Props) => ({
  question,
  isLastItem,
  section: {...section, q: undefined},
});

/**
 * Row with a question and the choices of one line. Compares questions by value, because each response creates new
 * objects.
 */
export const MultiLineQuestion = memo(Question, (previousProps, nextProps) =>
  deepEqual(getComparedProps(previousProps), getComparedProps(nextProps)),
);
