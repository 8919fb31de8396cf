/** Returns the answers of an entry by question ID. Requests with answers have the same format. */
export const getAnswersByQuestion = <Answer>(picks: {questionId: string; selection: Answer}[] = []) =>
  Object.fromEntries(picks.map(({questionId, selection}) => [questionId, selection]));
