/** Converts an entry's picks to the format of submitted answers, an object with question IDs as keys. */
export const getAnswersByQuestion = <Answer>(picks: {questionId: string; selection: Answer}[] = []) =>
  Object.fromEntries(picks.map(({questionId, selection}) => [questionId, selection]));
