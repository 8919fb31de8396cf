import {useCallback, useMemo, useState} from 'react';

import type {GameFilter} from '@/services/records';

type Searchable = {searchTerms?: string[]};

/** Shorter terms would find nearly everything. */
const SHORTEST_TERM = 3;

/**
 * Names as most players type them: no keyboard makes it easy to write "Aldo Renić-Dale" or "D'Ario". Only what needs it goes
 * the long way, since each key searches thousands of texts.
 */
function plain(text: string) {
  const lower = text.toLowerCase();
  if (/^[a-z\d ]*$/.test(lower)) return lower;
  return lower
    .normalize('NFD')
    .replace(/[\u0300-\u036F'’.]/g, '')
    .replaceAll('-', ' ');
}

export const matchesSearch = ({searchTerms}: Searchable, term: string) =>
  Boolean(searchTerms?.some(text => plain(text).includes(term)));

const ifFound = <Question extends Searchable>(question: Question, term: string) =>
  matchesSearch(question, term) ? question : [];

/** The questions of the chosen games, else what a search finds of them. */
export function filterQuestions<Question extends Searchable & {gameId: string}>(
  questions: Question[],
  {selectedFilters, searchTerm}: {selectedFilters: ReadonlySet<string>; searchTerm: string},
  find: (question: Question, term: string) => Question | Question[] = ifFound,
) {
  if (selectedFilters.size) return questions.filter(({gameId}) => selectedFilters.has(gameId));
  // Keyboards put a space behind the word that they complete.
  const term = plain(searchTerm).trim();
  if (term.length < SHORTEST_TERM) return questions;
  return questions.flatMap(question => find(question, term));
}

/**
 * How a player narrows a long list down: to some of its games, or by a search. Operators choose one game at a time.
 * What isn't offered any more narrows nothing, since nobody could take it back.
 */
export function useQuestionFilters(games: GameFilter[] | undefined, {oneGame = false} = {}) {
  const [searchTerm, setSearchTerm] = useState('');
  const [chosenGames, setChosenGames] = useState<ReadonlySet<string>>(new Set());
  const selectedFilters = useMemo(() => {
    // The last game has no pill, except for operators.
    const offered = oneGame || (games && games.length > 1) ? games : [];
    return new Set(offered?.map(({gameId}) => gameId).filter(gameId => chosenGames.has(gameId)));
  }, [chosenGames, games, oneGame]);
  const [disableGames, setDisableGames] = useState(false);
  const setFilter = useCallback(
    (gameId: string) =>
      setChosenGames(chosen => {
        const next = new Set(oneGame ? [] : chosen);
        if (!next.delete(gameId)) next.add(gameId);
        return next;
      }),
    [oneGame],
  );
  const clearFilters = useCallback(() => setChosenGames(new Set()), []);
  return {
    searchTerm,
    setSearchTerm,
    selectedFilters,
    setFilter,
    clearFilters,
    disableGames,
    setDisableGames,
  };
}
