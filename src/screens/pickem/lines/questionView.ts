import type {
  ChoiceTuple,
  MultiLineQuestionType,
  QuestionGroupType,
  QuestionLineType,
} from '@/services/records';
import {convertMinimalToI18NType, isDefined} from '@/utils';

/** Returns the question's title, such as "9.5 Points". `line` replaces the number. */
export function getQuestionTitle({qT: title}: MultiLineQuestionType, line?: number) {
  const defaultTitle = convertMinimalToI18NType(title);
  if (!isDefined(line)) return defaultTitle;
  return {...defaultTitle, additionalOptions: {...defaultTitle.additionalOptions, line}};
}

export const hasChoiceId = ({c: choices}: QuestionLineType, choiceId?: string) =>
  choices.some(([id]) => id === choiceId);

/** Returns the line with the picked choice, or the question's primary line if there is no pick. */
export function getShownLine(
  {c: lines, pci: primaryLineIndex}: MultiLineQuestionType,
  pickedChoiceId?: string,
) {
  const pickedLine = pickedChoiceId ? lines.find(line => hasChoiceId(line, pickedChoiceId)) : undefined;
  return pickedLine ?? lines[primaryLineIndex];
}

/** If one choice is missing, returns whether its lock icon belongs before or after the remaining choice. */
export function getLockPosition(
  {renderDisabledChoice = true}: MultiLineQuestionType,
  choices: ChoiceTuple[],
) {
  const isOneChoiceMissing = choices.length === 1;
  if (!isOneChoiceMissing || !renderDisabledChoice) return undefined;
  const isOverOffered = choices.some(([, type]) => type === 'over');
  return isOverOffered ? 'after' : 'before';
}

/** Returns a copy of the group that contains only this question. A copy like this is stored with each pick. */
export const toSingleQuestionGroup = (
  group: QuestionGroupType,
  question: MultiLineQuestionType,
): QuestionGroupType => ({
  ...group,
  q: [question],
});
