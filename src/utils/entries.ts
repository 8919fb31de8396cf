import type {
  ContestEntry,
  ContestEntrySelection,
  EntrySelections,
  SelectionElement,
} from '@/services/records';

import {isDefined} from './nullish';
import {getStatLabel, type I18NType} from './texts';

/** Converts picks (choice IDs by question ID) to the format of entry requests. */
export const formatSelections = (picks: {[questionId: string]: string}): EntrySelections =>
  Object.fromEntries(Object.entries(picks).map(([questionId, choiceId]) => [questionId, {choiceId}]));

export const getQuestionIds = ({
  selections = [],
  gameScoreSelections = [],
  multiSportSelections = [],
}: ContestEntry) => [
  ...selections.flatMap(({questionId, question}) => questionId ?? question?._id ?? []),
  ...gameScoreSelections.map(({questionId}) => questionId),
  ...multiSportSelections.map(({questionId}) => questionId),
];

/** Returns whether a change to the question affects the entry. Without an ID, the change may affect any entry. */
export const isAffectedByQuestion = (entry: ContestEntry, questionId?: string) =>
  !questionId || getQuestionIds(entry).includes(questionId);

/** Returns the choice IDs of a squad by question ID. Skips questions without a pick. */
export function getSquadSelectionIds(picks: {[questionId: string]: {choice: {_id: string}} | undefined}) {
  const choiceIds: {[questionId: string]: string} = {};
  for (const [questionId, question] of Object.entries(picks)) {
    if (isDefined(question)) choiceIds[questionId] = question.choice._id;
  }
  return choiceIds;
}

/** Returns the athlete that a pick is about. Returns undefined if the app doesn't know the type of question. */
export function getPickedElement({
  indicator,
  question,
  elements = [],
}: ContestEntrySelection): SelectionElement | undefined {
  switch (question?.renderType) {
    case 'matchups': {
      const pickedElement = elements[question.selectionIndex ?? -1];
      // The server sends null for athletes who were removed from the game, so only the indicator is known.
      const wasRemovedFromGame = pickedElement === null;
      return wasRemovedFromGame ? {indicator} : pickedElement;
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

type QuestionTitleOptions = {
  line?: number;
  statistic?: ServerText;
  periodClassifier?: ServerText;
  opponent?: {name?: ServerText; adjustment?: ServerText};
};

/** Translates the values in a question's title, such as the statistic. Use `t` to translate the title itself. */
export function formatQuestionFullTitle({
  questionTitle: {i18nKey, additionalOptions = {}},
  i18n,
}: {
  questionTitle: I18NType;
  i18n: {tSSR: (text?: ServerText) => string};
}): I18NType {
  const {tSSR} = i18n;
  const {line, statistic, periodClassifier, opponent} = additionalOptions as QuestionTitleOptions;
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
