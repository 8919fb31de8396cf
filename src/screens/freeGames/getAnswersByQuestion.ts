/** Converts an entry's picks to an object that maps question IDs to answers. */
export const getAnswersByQuestion = <Answer>(picks: {questionId: string; selection: Answer}[] = []) =>
  Object.fromEntries(picks.map(({questionId, selection}) => [questionId, selection]));
