import {SportdataSelections} from '@/constants/application';
import type {ContestRenderTypes} from '@/constants/schema';
import type {
  ChoiceTuple,
  MultiLineQuestionType,
  Open,
  QuestionGroupType,
  QuestionLineType,
} from '@/services/records';
import {
  selectPickEmChoiceMultipliers,
  selectPickEmPrizeType,
  selectPickEmQuestionAnswer,
  selectPickEmRewardId,
  selectPickEmSportDataSelections,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {convertMinimalToI18NType, type I18NType} from '@/utils/texts';

const CHOICE_TITLES = 'pickSelection.choiceTitles.multiLine';

const offers = ({c: choices}: QuestionLineType, choiceId?: string) => choices.some(([id]) => id === choiceId);

/** The line to show, and the title that names its value: the picked one where a row stands for the whole question. */
export function shownLine({c: lines, pci, qT}: MultiLineQuestionType, answer?: string) {
  const picked = answer ? lines.find(line => offers(line, answer)) : undefined;
  const title = picked ? {...qT, o: {...qT.o, line: picked.l}} : qT;
  return {choices: (picked ?? lines[pci])?.c ?? [], title: convertMinimalToI18NType(title)};
}

export function choiceTitle(
  {choiceTitlesByType, cT}: Pick<MultiLineQuestionType, 'choiceTitlesByType' | 'cT'>,
  [, type, multiplier]: ChoiceTuple,
  renderType: Open<ContestRenderTypes>,
): I18NType {
  const {k, o} = choiceTitlesByType?.[type] ?? cT ?? {k: `${CHOICE_TITLES}.regular`};
  return {i18nKey: k, additionalOptions: {...o, multiplier, type: `${CHOICE_TITLES}.${type}-${renderType}`}};
}

/** On which side of a line's only choice a lock stands for the missing one. */
export function lockedSide({renderDisabledChoice = true}: MultiLineQuestionType, choices: ChoiceTuple[]) {
  if (!renderDisabledChoice || choices.length !== 1) return undefined;
  return choices[0]?.[1] === 'over' ? 'after' : 'before';
}

/**
 * What the entry being built changes about one question's row, and nothing else of it: whoever reads this is drawn
 * again only for a pick that concerns the question.
 */
export const selectPickOf =
  (scope: ContestScope, questionId: string, slots: string[]) => (state: RootState) => {
    const answer = selectPickEmQuestionAnswer({...scope, questionId})(state);
    const holders = selectPickEmSportDataSelections(scope)(state);
    const hasReward = Boolean(selectPickEmRewardId(scope)(state));
    const isTaken = (holder?: string) =>
      // The slot of a reward that was taken back stays marked, though nothing is in it.
      holder === SportdataSelections.boostApplied ? hasReward : Boolean(holder) && holder !== questionId;
    return {
      answer,
      multiplier: answer ? selectPickEmChoiceMultipliers(scope)(state)?.[answer] : undefined,
      isFlex: selectPickEmPrizeType(scope)(state) === 'flex',
      /** A pick on the question would push out another one. */
      isTaken: slots.some(slot => isTaken(holders[slot])),
    };
  };

/** A pick on another line than the shown one leaves all of its choices dim. */
export const isPickedElsewhere = (choices: ChoiceTuple[], answer?: string) =>
  Boolean(answer) && !choices.some(([id]) => id === answer);

/** The group as it is kept with a pick: the review shows nothing else of it. */
export const onlyWith = (group: QuestionGroupType, question: MultiLineQuestionType): QuestionGroupType => ({
  ...group,
  q: [question],
});
