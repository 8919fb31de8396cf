import type {MultiLineQuestionType, PlayerImageData, QuestionGroupType} from '@/services/records';
import {convertMinimalToI18NType, type I18NType} from '@/utils';

/** One pick of a wheel entry as players read it. */
export type EntrySelectionItem = {
  isPromo?: boolean;
  contestId: string;
  questionId: string;
  choiceId: string;
  playerTitle: I18NType;
  /** Stands beside the name. */
  playerAdjustment?: I18NType;
  playerImage: PlayerImageData;
  questionTitle: I18NType;
};

/** "Over 24.5 Points": the server's text names the side by its key. */
function summarise(question: MultiLineQuestionType, choiceId: string): I18NType {
  const line = question.c.find(({c: choices}) => choices.some(([id]) => id === choiceId));
  const side = line?.c.find(([id]) => id === choiceId)?.[1] ?? '';
  const titles = question.summaryChoiceTitlesByType ?? question.choiceTitlesByType;
  const type = titles?.[side]?.k ?? `pickSelection.choiceTitles.multiLine.${side}-wheelsSummary`;
  const {k, o} = question.wheelsSummaryTitle ?? question.qT;
  // The text comes with the line that the question led with.
  const picked = line && {line: line.l};
  return {i18nKey: k, additionalOptions: {...o, ...picked, type}};
}

/** The picks in the order in which they were made; none that nothing is known about. */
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
      questionTitle: summarise(question, choiceId),
    };
  });
}
