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

import {ManagedQuestion} from '../admin/ManagedQuestion';
import {getPickSlots} from '../picks/selectionRules';
import {useMakePickEmSelection} from '../picks/useMakePickEmSelection';
import {Choice} from './Choice';
import {styles} from './MultiLineQuestion.styles';
import {QuestionTitle} from './QuestionTitle';
import {
  isPickOnOtherLine,
  getLockPosition,
  toSingleQuestionGroup,
  selectWouldReplacePick,
  selectQuestionPick,
  getShownLine,
} from './questionView';

const isForOperators = Product.select({default: false, global: true});

type Props = {
  /** The question's group. */
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  contestId: string;
  contestRenderType?: OpenEnum<ContestRenderTypes>;
  isLastItem?: boolean;
  /** The group is a promotion. */
  promoSection?: boolean;
  /** False where each line has a row of its own: the row keeps to its line, whatever is picked. */
  renderSelection?: boolean;
  /** In the review of an entry. */
  forSummary?: boolean;
  /** Of the questions that the screen was opened with. */
  status?: QuestionStatus;
  /** After a tap on any choice, also a refused one. */
  onSelection?: () => void;
};

const LockedChoice = () => (
  <View style={styles.lockedChoice}>
    <LockIcon width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
  </View>
);

type MaskProps = ContestScope & {question: MultiLineQuestionType; slots: string[]};

/** Follows the picks on other questions by itself, so that those don't draw the whole row. */
function TakenMask({question, slots, ...scope}: MaskProps) {
  const isTaken = useReduxSelector(selectWouldReplacePick(scope, question._id, slots));
  return isTaken && <View style={styles.mask} />;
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
  const {answer, multiplier, prizeType} = useReduxSelector(selectQuestionPick(scope, question._id));
  const {selectChoice} = useMakePickEmSelection({
    ...scope,
    questionId: question._id,
    sportdataKeys: slots,
    selectionData: toSingleQuestionGroup(section, question),
  });

  const shown = getShownLine(question, renderSelection ? answer : undefined);
  const choices = shown?.c ?? [];
  const isElsewhere = isPickOnOtherLine(choices, answer);
  const hasLock = !renderSelection && !promoSection && !forSummary;
  const lock = hasLock ? getLockPosition(question, choices) : undefined;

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
        line={renderSelection && answer && !isElsewhere ? shown?.l : undefined}
        hasOtherLines={question.c.length > 1 && !forSummary}
      />
      <View style={styles.choices}>
        {lock === 'before' && <LockedChoice />}
        {choices.map((choice, index) => {
          const [id, , ownMultiplier] = choice;
          const isPicked = id === answer;
          return (
            <Choice
              key={index}
              question={question}
              choice={choice}
              multiplier={isPicked && multiplier !== ownMultiplier ? multiplier : undefined}
              contestRenderType={contestRenderType}
              isPicked={isPicked}
              isDimmed={Boolean(answer) && !isPicked && !isElsewhere}
              pickStyle={prizeConfigs[prizeType].pick}
              onPress={() => {
                selectChoice({choiceId: id, multiplier: ownMultiplier});
                onSelection?.();
              }}
            />
          );
        })}
        {lock === 'after' && <LockedChoice />}
      </View>
      {isElsewhere ? (
        <View style={styles.mask} />
      ) : (
        <TakenMask {...scope} question={question} slots={slots} />
      )}
    </View>
  );
  const framed = promoSection ? (
    <View style={styles.promoFrame}>
      <FixedShadow style={styles.promoShadow}>{row}</FixedShadow>
    </View>
  ) : (
    row
  );
  if (!isForOperators || !renderSelection) return framed;
  return (
    <ManagedQuestion section={section} question={question} contestId={contestId} status={status}>
      {framed}
    </ManagedQuestion>
  );
}

/** What a row draws, and hands on of its group. */
const contentOf = ({section, question, isLastItem}: Props) => ({
  question,
  isLastItem,
  section: {...section, q: undefined},
});

/**
 * A question with its sides to pick. Contests have thousands, and lists hand them new records at every reply: a row is
 * drawn again only when its own question or its group says something else, or the entry being built does about it.
 */
export const MultiLineQuestion = memo(Question, (before, after) =>
  deepEqual(contentOf(before), contentOf(after)),
);
