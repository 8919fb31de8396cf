/**
 * Indexes selections by question ID; a later duplicate replaces an earlier one.
 */
export const getAnswersByQuestion = <Answer>(picks: {questionId: string; selection: Answer}[] = []) =>
  Object.fromEntries(picks.map(({questionId, selection}) => [questionId, selection]));
