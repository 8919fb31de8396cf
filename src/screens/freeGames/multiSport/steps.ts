import type {MultipleChoiceOption, MultiSportAnswer, MultiSportQuestion} from '@/services/records';

export type Answers = {[questionId: string]: MultiSportAnswer};

/** What the player has changed; null takes an answer away. */
export type AnswerChanges = {[questionId: string]: MultiSportAnswer | null};

export type MultiSportStep = {
  completed: boolean;
  label: string;
  title: string;
  choice: MultipleChoiceOption | null;
  value: string | null;
};

export function applyAnswerChanges(earlier: Answers, changes: AnswerChanges): Answers {
  const all = Object.entries({...earlier, ...changes});
  return Object.fromEntries(all.flatMap(([id, answer]) => (answer ? [[id, answer]] : [])));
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

/** The first question without an answer, other than the one that is being answered. */
export const findNextOpenStep = (steps: MultiSportStep[], answering: number) =>
  steps.findIndex(({completed}, index) => !completed && index !== answering);
