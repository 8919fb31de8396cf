import {useCallback, useSyncExternalStore} from 'react';

import type {QuestionStatus} from '@/constants/schema';
import type {MultiLineQuestionType, MultiLineSectionType, QuestionGroupType} from '@/services/records';
import type {ContestScope} from '@/store/contests';

type ShownContest = ContestScope & {questionStatus: QuestionStatus};

type CurrentQuestion = {group: QuestionGroupType; question: MultiLineQuestionType};
type QuestionsById = ReadonlyMap<string, CurrentQuestion>;
type Listener = () => void;

const getKey = ({contestId, contestRenderType, questionStatus}: ShownContest) =>
  [contestId, contestRenderType, questionStatus].join(' ');

/** Latest questions by contest key. Kept out of the store, because thousands of questions would slow it down. */
const questionsByContest = new Map<string, QuestionsById>();
const noQuestions: QuestionsById = new Map();

/** Listeners for changed questions, by contest key. */
const questionListeners = new Map<string, Set<Listener>>();
/** Called when a question listener is added or removed. */
const subscriptionListeners = new Set<Listener>();

/** Makes a contest's questions available to other screens, such as the review screen. Returns a cleanup function. */
export function setCurrentQuestions(contest: ShownContest, sections: MultiLineSectionType[] = []) {
  const key = getKey(contest);
  const questions = new Map<string, CurrentQuestion>();
  for (const group of sections.flatMap(({qG = []}) => qG)) {
    for (const question of group.q) questions.set(question._id, {group, question});
  }
  questionsByContest.set(key, questions);
  questionListeners.get(key)?.forEach(notify => notify());
  return () => {
    if (questionsByContest.get(key) === questions) questionsByContest.delete(key);
  };
}

/** Returns an open contest's latest questions, keyed by question ID. */
export function useCurrentQuestions(contest: ShownContest) {
  const key = getKey(contest);
  const subscribe = useCallback(
    (listener: Listener) => {
      const listeners = questionListeners.get(key) ?? new Set();
      questionListeners.set(key, listeners.add(listener));
      subscriptionListeners.forEach(notify => notify());
      return () => {
        listeners.delete(listener);
        subscriptionListeners.forEach(notify => notify());
      };
    },
    [key],
  );
  return useSyncExternalStore(subscribe, () => questionsByContest.get(key) ?? noQuestions);
}

function addSubscriptionListener(listener: Listener) {
  subscriptionListeners.add(listener);
  return () => {
    subscriptionListeners.delete(listener);
  };
}

/** Returns whether another screen, such as the review screen, is using the contest's questions. */
export const useHasQuestionListeners = (contest: ShownContest) =>
  useSyncExternalStore(addSubscriptionListener, () => Boolean(questionListeners.get(getKey(contest))?.size));
