import type {ResolvedQuestion} from './useGetLongRunningQuestions';

function partsOf(question: ResolvedQuestion) {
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

/** The earliest games first, and what belongs to one game together. Questions of a kind we don't know come last. */
export function sortQuestionsByGame(questions: ResolvedQuestion[]) {
  const keyed = questions.map(question => ({question, key: partsOf(question)?.join()}));
  keyed.sort((a, b) => {
    if (a.key === b.key) return 0;
    if (a.key === undefined) return 1;
    if (b.key === undefined) return -1;
    return a.key < b.key ? -1 : 1;
  });
  return keyed.map(({question}) => question);
}
