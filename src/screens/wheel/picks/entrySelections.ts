import type {MultiLineQuestionType, PlayerImageData, QuestionGroupType} from '@/services/records';
import {convertMinimalToI18NType, type I18NType} from '@/utils';

/** One pick of a wheel entry, including its labels and image. */
export type EntrySelectionItem = {
  isPromo?: boolean;
  contestId: string;
  questionId: string;
  choiceId: string;
  playerTitle: I18NType;
  /** Shown next to the athlete's name. */
  playerAdjustment?: I18NType;
  playerImage: PlayerImageData;
  questionTitle: I18NType;
};

/** Returns a summary such as "Over 24.5 Points". */
function getPickSummary(question: MultiLineQuestionType, choiceId: string): I18NType {
  const pickedLine = question.c.find(({c: choices}) => choices.some(([id]) => id === choiceId));
  const side = pickedLine?.c.find(([id]) => id === choiceId)?.[1] ?? '';
  const choiceTitles = question.summaryChoiceTitlesByType ?? question.choiceTitlesByType;
  const type = choiceTitles?.[side]?.k ?? `pickSelection.choiceTitles.multiLine.${side}-wheelsSummary`;
  const {k: i18nKey, o: options} = question.wheelsSummaryTitle ?? question.qT;
  // `options` contains the question's primary line, but the player may have picked another one.
  const lineOption = pickedLine && {line: pickedLine.l};
  return {i18nKey, additionalOptions: {...options, ...lineOption, type}};
}

/** Returns the picks in the order they were made. Omits a pick if its question isn't loaded. */
export function createEntrySelections(
  contestId: string,
  picks: {[questionId: string]: string} = {},
  groups: {[questionId: string]: QuestionGroupType} = {},
): EntrySelectionItem[] {
  return Object.entries(picks).flatMap(([questionId, choiceId]) => {
    const group = groups[questionId];
    const question = group?.q[0];
    if (!group || !question) return [];
    return {
      isPromo: question.isPromo,
      contestId,
      questionId,
      choiceId,
      playerTitle: convertMinimalToI18NType(group.title),
      playerImage: group.playerImage,
      questionTitle: getPickSummary(question, choiceId),
    };
  });
}
