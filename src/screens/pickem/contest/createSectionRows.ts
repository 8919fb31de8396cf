import {matchesSearch, filterQuestions} from '@/screens/shared/questionFilters';
import type {MultiLineQuestionType, QuestionGroupType} from '@/services/records';

export type SectionRow = {id: string; section: QuestionGroupType} & (
  {type: 'sectionHeader'} | {type: 'question'; question: MultiLineQuestionType; isLastItem: boolean}
);

/** A search finds a group whole by its player, else those of its questions that say the term themselves. */
function findIn(group: QuestionGroupType, term: string) {
  if (matchesSearch(group, term)) return group;
  const q = group.q.filter(question => matchesSearch(question, term));
  return q.length ? {...group, q} : [];
}

/** The header of a group, then its questions. */
function makeRows(section: QuestionGroupType): SectionRow[] {
  const {gameId, playerId, promoData, q = []} = section;
  return [
    {type: 'sectionHeader', id: [gameId, playerId, promoData?.type, q[0]?._id].join(' '), section},
    ...q.map((question, index) => ({
      type: 'question' as const,
      id: question._id,
      section,
      question,
      isLastItem: index === q.length - 1,
    })),
  ];
}

/** Lists draw a row again when it is another one. */
const madeRows = new WeakMap<QuestionGroupType, SectionRow[]>();

function rowsOf(group: QuestionGroupType) {
  const rows = madeRows.get(group) ?? makeRows(group);
  madeRows.set(group, rows);
  return rows;
}

/** A league's questions as the rows of one list. */
export const createSectionRows = (
  groups: QuestionGroupType[],
  narrowing: Parameters<typeof filterQuestions>[1],
) => filterQuestions(groups, narrowing, findIn).flatMap(rowsOf);
