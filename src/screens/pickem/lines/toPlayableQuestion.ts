import type {ChoiceTuple, MultiLineQuestionType, QuestionLineType} from '@/services/records';
import {isDefined} from '@/utils';

/** Choice types that have a title in the app's translations. */
const translatedTypes = ['over', 'under', 'binaryOver', 'binaryUnder', 'positionOver', 'positionUnder'];

/**
 * Removes choices that are incomplete or that this version of the app doesn't support. Returns undefined if the
 * question has no title or no playable line.
 */
export function toPlayableQuestion(
  response?: Partial<MultiLineQuestionType>,
): MultiLineQuestionType | undefined {
  if (!response?.qT?.k || !response.c) return undefined;
  const question = response as MultiLineQuestionType;
  const hasTitle = (type?: string) =>
    Boolean(type && (translatedTypes.includes(type) || question.choiceTitlesByType?.[type]));
  const isPlayable = (choice?: ChoiceTuple | null) =>
    Boolean(choice?.[0] && hasTitle(choice[1]) && isDefined(choice[2]));
  const isComplete = question.c.every((line?: Partial<QuestionLineType> | null) =>
    line?.c?.every(isPlayable),
  );
  if (isComplete) return question;

  const primaryLine = question.c[question.pci];
  const playableLines = question.c.filter(line => line?.c?.some(isPlayable));
  if (!playableLines.length) return undefined;
  return {
    ...question,
    c: playableLines.map(line => ({...line, c: line.c.filter(isPlayable)})),
    pci: Math.max(0, playableLines.indexOf(primaryLine!)),
  };
}
