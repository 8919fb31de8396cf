import {useCallback, useMemo, useState} from 'react';

import type {GameFilter} from '@/services/records';

type Searchable = {searchTerms?: string[]};

/** Shorter search terms are ignored, because they match nearly every question. */
const MIN_TERM_LENGTH = 3;

/**
 * Lowercases the text and removes accents and punctuation so that "aldo renic dale" matches "Aldo Renić-Dale". Returns
 * early for plain text, because each keystroke normalizes thousands of strings.
 */
function normalizeText(text: string) {
  const lowerCaseText = text.toLowerCase();
  const isPlainText = /^[a-z\d ]*$/.test(lowerCaseText);
  if (isPlainText) return lowerCaseText;
  return lowerCaseText
    .normalize('NFD')
    .replace(/[\u0300-\u036F'’.]/g, '')
    .replaceAll('-', ' ');
}

/** `term` must be normalized with `normalizeText`. */
export const matchesSearch = ({searchTerms}: Searchable, term: string) =>
  Boolean(searchTerms?.some(text => normalizeText(text).includes(term)));

const findQuestion = <Question extends Searchable>(question: Question, term: string) =>
  matchesSearch(question, term) ? question : [];

/** Returns the questions for the selected games. If no game is selected, returns those that match the search term. */
export function filterQuestions<Question extends Searchable & {gameId: string}>(
  questions: Question[],
  {selectedFilters, searchTerm}: {selectedFilters: ReadonlySet<string>; searchTerm: string},
  findMatches: (question: Question, term: string) => Question | Question[] = findQuestion,
) {
  if (selectedFilters.size) return questions.filter(({gameId}) => selectedFilters.has(gameId));
  // Trim the space that keyboards add after autocompleting a word.
  const term = normalizeText(searchTerm).trim();
  if (term.length < MIN_TERM_LENGTH) return questions;
  return questions.flatMap(question => findMatches(question, term));
}

/**
 * Holds the search term and the selected games for a question list. With `oneGame`, selecting a game deselects the
 * previous one.
 */
export function useQuestionFilters(games: GameFilter[] | undefined, {oneGame = false} = {}) {
  const [searchTerm, setSearchTerm] = useState('');
  const [selectedGameIds, setSelectedGameIds] = useState<ReadonlySet<string>>(new Set());
  // Ignore selected games without a button, because the player couldn't deselect them.
  const selectedFilters = useMemo(() => {
    // If there is a single game, only operators (`oneGame`) see its button.
    const hasButtons = oneGame || (games && games.length > 1);
    const gameIds = hasButtons ? games?.map(({gameId}) => gameId) : [];
    return new Set(gameIds?.filter(gameId => selectedGameIds.has(gameId)));
  }, [selectedGameIds, games, oneGame]);
  const [disableGames, setDisableGames] = useState(false);

  const setFilter = useCallback(
    (gameId: string) =>
      setSelectedGameIds(previousIds => {
        const gameIds = new Set(oneGame ? [] : previousIds);
        const wasSelected = gameIds.delete(gameId);
        if (!wasSelected) gameIds.add(gameId);
        return gameIds;
      }),
    [oneGame],
  );
  const clearFilters = useCallback(() => setSelectedGameIds(new Set()), []);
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
