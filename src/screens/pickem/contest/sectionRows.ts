import type {MultiLineQuestionType, QuestionGroupType} from '@/services/records';

/** A group as screens show it. The mark tells a review of picks that it can show them too. */
export type ShownGroup = QuestionGroupType & {__typename: 'MultiLinePlayerSectionType'};

export type SectionRow = {id: string; section: ShownGroup} & (
  {type: 'sectionHeader'} | {type: 'question'; question: MultiLineQuestionType; isLastItem: boolean}
);

type Narrowing = {selectedFilters: ReadonlySet<string>; searchTerm: string};

/** Shorter terms would find nearly everything. */
const SHORTEST_TERM = 3;

const isFound = ({searchTerms}: {searchTerms?: string[]}, term: string) =>
  Boolean(searchTerms?.some(text => text.toLowerCase().includes(term)));

/** The groups of the chosen games, else those that a search finds: whole by their player, in part by their questions. */
function narrow(groups: QuestionGroupType[], {selectedFilters, searchTerm}: Narrowing) {
  if (selectedFilters.size) return groups.filter(({gameId}) => selectedFilters.has(gameId));
  if (searchTerm.length < SHORTEST_TERM) return groups;

  const term = searchTerm.toLowerCase();
  return groups.flatMap(group => {
    if (isFound(group, term)) return group;
    const q = group.q.filter(question => isFound(question, term));
    return q.length ? {...group, q} : [];
  });
}

/** A league's questions as the rows of one list: each group's header, then its questions. */
export const sectionRows = (groups: QuestionGroupType[], narrowing: Narrowing): SectionRow[] =>
  narrow(groups, narrowing).flatMap(group => {
    const section: ShownGroup = {...group, __typename: 'MultiLinePlayerSectionType'};
    const {gameId, playerId, promoData, q = []} = group;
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
  });
