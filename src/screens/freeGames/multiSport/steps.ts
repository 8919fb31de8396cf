import type {MultipleChoiceOption, MultiSportAnswer, MultiSportQuestion} from '@/services/records';

export type Answers = {[questionId: string]: MultiSportAnswer};

/** Changed answers by question ID. `null` removes an answer. */
export type AnswerChanges = {[questionId: string]: MultiSportAnswer | null};

/** A question with its answer, as shown in the stepper and the summary. */
export type MultiSportStep = {
  completed: boolean;
  label: string;
  title: string;
  choice: MultipleChoiceOption | null;
  value: string | null;
};

export function applyAnswerChanges(submittedAnswers: Answers, changes: AnswerChanges): Answers {
  const answers = Object.entries({...submittedAnswers, ...changes});
  return Object.fromEntries(answers.flatMap(([id, answer]) => (answer ? [[id, answer]] : [])));
}

export const getSteps = (questions: MultiSportQuestion[], answers: Answers): MultiSportStep[] =>
  questions.map((question, index) => {
    const answer = answers[question._id];
    const choices = 'choices' in question ? question.choices : [];
    return {
      completed: Boolean(answer),
      label: String(index + 1),
      title: question.summaryTitle || question.title,
      choice: choices.find(({_id}) => _id === answer?.choiceId) ?? null,
      value: ('range' in question && answer?.choiceValue) || null,
    };
  });

/** Returns the index of the first unanswered question, or -1. Skips the question at `excludedIndex`. */
export const findFirstUnansweredStep = (steps: MultiSportStep[], excludedIndex: number) =>
  steps.findIndex(({completed}, index) => !completed && index !== excludedIndex);

/** A question, or the summary at the end, which has no `questionId`. */
export type OpenedPage = {index: number; questionId?: string};

/** Returns the index of the opened page. It can change when the server adds or removes questions. */
export function getPageIndex({index, questionId}: OpenedPage, questions: MultiSportQuestion[]) {
  const summaryIndex = questions.length;
  if (!questionId) return summaryIndex;
  const questionIndex = questions.findIndex(({_id}) => _id === questionId);
  const wasQuestionRemoved = questionIndex < 0;
  return wasQuestionRemoved ? Math.min(index, summaryIndex) : questionIndex;
}
