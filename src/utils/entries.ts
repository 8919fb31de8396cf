import type {
  ContestEntry,
  ContestEntrySelection,
  EntrySelections,
  SelectionElement,
} from '@/services/records';

import {isDefined} from './nullish';
import {getStatLabel, type I18NType} from './texts';

/** Picks in the form that every request about an entry takes them. */
export const formatSelections = (picks: {[questionId: string]: string}): EntrySelections =>
  Object.fromEntries(Object.entries(picks).map(([questionId, choiceId]) => [questionId, {choiceId}]));

/** The questions that an entry answers. */
export const getQuestionIds = ({
  selections = [],
  gameScoreSelections = [],
  multiSportSelections = [],
}: ContestEntry) => [
  ...selections.flatMap(({questionId, question}) => questionId ?? question?._id ?? []),
  ...gameScoreSelections.map(({questionId}) => questionId),
  ...multiSportSelections.map(({questionId}) => questionId),
];

/** Whether news of a question concern an entry. */
export const isAffectedByQuestion = (entry: ContestEntry, questionId?: string) =>
  !questionId || getQuestionIds(entry).includes(questionId);

/** The squad game keeps the whole question of each pick; a pick without one is none. */
export function getSquadSelectionIds(picks: {[questionId: string]: {choice: {_id: string}} | undefined}) {
  const ids: {[questionId: string]: string} = {};
  for (const [questionId, question] of Object.entries(picks)) {
    if (isDefined(question)) ids[questionId] = question.choice._id;
  }
  return ids;
}

/**
 * Whom a pick is about: of a matchup the picked one, who may have been taken out of the game's data since. Kinds of
 * questions that we don't know have none.
 */
export function getPickedElement({
  indicator,
  question,
  elements = [],
}: ContestEntrySelection): SelectionElement | undefined {
  switch (question?.renderType) {
    case 'matchups': {
      const picked = elements[question.selectionIndex ?? -1];
      return picked === null ? {indicator} : picked;
    }
    case 'playerMultiLine':
    case 'squad':
    case 'overUnder':
      return elements.find(isDefined);
    default:
      return undefined;
  }
}

type ServerText = Partial<I18NType>;

/** Looks up the server texts that stand among a question title's values. The given title stays as it is. */
export function formatQuestionFullTitle({
  questionTitle: {i18nKey, additionalOptions = {}},
  i18n: {tSSR},
}: {
  questionTitle: I18NType;
  i18n: {tSSR: (text?: ServerText) => string};
}): I18NType {
  const {line, statistic, periodClassifier, opponent} = additionalOptions as {
    line?: number;
    statistic?: ServerText;
    periodClassifier?: ServerText;
    opponent?: {name?: ServerText; adjustment?: ServerText};
  };
  return {
    i18nKey,
    additionalOptions: {
      ...additionalOptions,
      statistic: getStatLabel({value: Number(line), label: tSSR(statistic), inclusive: false}),
      periodClassifier: tSSR(periodClassifier),
      opponent: tSSR(opponent?.name),
      adjustment: tSSR(opponent?.adjustment),
    },
  };
}
