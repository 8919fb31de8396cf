import {matchesSearch, filterQuestions} from '@/screens/shared/questionFilters';
import type {MultiLineQuestionType, QuestionGroupType} from '@/services/records';

export type SectionRow = {id: string; section: QuestionGroupType} & (
  {type: 'sectionHeader'} | {type: 'question'; question: MultiLineQuestionType; isLastItem: boolean}
);

/** Returns the rows of a league's list: a header for each question group, followed by its questions. */
export const createSectionRows = (
  groups: QuestionGroupType[],
  filters: Parameters<typeof filterQuestions>[1],
) => filterQuestions(groups, filters, searchGroup).flatMap(getGroupRows);

/** Returns the whole group if its athlete matches the search term, otherwise only the matching questions. */
function searchGroup(group: QuestionGroupType, term: string) {
  if (matchesSearch(group, term)) return group;
  const q = group.q.filter(question => matchesSearch(question, term));
  return q.length ? {...group, q} : [];
}

/** Caches the rows of each group, because lists re-render a row whenever its object changes. */
const rowsByGroup = new WeakMap<QuestionGroupType, SectionRow[]>();

function getGroupRows(group: QuestionGroupType) {
  const cachedRows = rowsByGroup.get(group);
  if (cachedRows) return cachedRows;
  const rows = createGroupRows(group);
  rowsByGroup.set(group, rows);
  return rows;
}

function createGroupRows(section: QuestionGroupType): SectionRow[] {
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
