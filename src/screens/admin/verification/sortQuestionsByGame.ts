/*
 * Orders questions by turning each known one into a comma-joined text key, such as
 * `2026-01-02,g1,a`, and comparing the keys as strings. The start time comes first in the key, so
 * it decides before game and player.
 */
import type {ResolvedQuestion} from './useGetLongRunningQuestions';

/** Returns undefined for unknown question types. */
function getSortValues(question: ResolvedQuestion) {
  if (!('__typename' in question)) return [question.lockTime, question.gameId, question.playerId];
  switch (question.__typename) {
    case 'MatchupQuestionType': {
      const game = question.choices?.[0]?.game;
      return [game?.scheduled, game?._id];
    }
    case 'OverUnderQuestionType':
      return [question.game?.scheduled, question.game?._id, question.player?._id];
    case 'SquadQuestion':
      return [question.game?.scheduled, question.game?._id];
    default:
      return undefined;
  }
}

/** Sorts questions by start time, game, and player. Unknown question types come last. */
export function sortQuestionsByGame(questions: ResolvedQuestion[]) {
  const items = questions.map(question => ({question, sortKey: getSortValues(question)?.join()}));
  items.sort((a, b) => {
    // Equal keys keep their incoming order, because the sort is stable.
    if (a.sortKey === b.sortKey) return 0;
    if (a.sortKey === undefined) return 1;
    if (b.sortKey === undefined) return -1;
    // A key that is a prefix sorts first: `2026-01-02,g1` precedes `2026-01-02,g1,a`.
    return a.sortKey < b.sortKey ? -1 : 1;
  });
  return items.map(({question}) => question);
}
