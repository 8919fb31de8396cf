import {useEffect, useSyncExternalStore} from 'react';

import type {QuestionStatus} from '@/constants/schema';
import type {MultiLineQuestionType, MultiLineSectionType, QuestionGroupType} from '@/services/records';
import type {ContestScope} from '@/store/contests';

type ShownContest = ContestScope & {questionStatus: QuestionStatus};

type CurrentQuestion = {group: QuestionGroupType; question: MultiLineQuestionType};
type QuestionsById = ReadonlyMap<string, CurrentQuestion>;

const getKey = ({contestId, contestRenderType, questionStatus}: ShownContest) =>
  [contestId, contestRenderType, questionStatus].join(' ');

/** Latest questions by contest key. Kept out of the store, because thousands of questions would slow it down. */
const questionsByContest = new Map<string, QuestionsById>();
const noQuestions: QuestionsById = new Map();
/** Number of mounted components that use each contest's questions. */
const userCounts = new Map<string, number>();

/** Called when the questions or their users change. */
const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(notify => notify());

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Makes a contest's questions available to other screens, such as the review screen. Returns a cleanup function. */
export function setCurrentQuestions(contest: ShownContest, sections: MultiLineSectionType[] = []) {
  const key = getKey(contest);
  const questions = new Map<string, CurrentQuestion>();
  for (const group of sections.flatMap(({qG = []}) => qG)) {
    for (const question of group.q) questions.set(question._id, {group, question});
  }
  questionsByContest.set(key, questions);
  notifyListeners();
  return () => {
    if (questionsByContest.get(key) === questions) questionsByContest.delete(key);
  };
}

/** Returns an open contest's latest questions, keyed by question ID. */
export function useCurrentQuestions(contest: ShownContest) {
  const key = getKey(contest);
  useEffect(() => {
    const changeUserCount = (change: number) => {
      userCounts.set(key, (userCounts.get(key) ?? 0) + change);
      notifyListeners();
    };
    changeUserCount(1);
    return () => changeUserCount(-1);
  }, [key]);
  return useSyncExternalStore(subscribe, () => questionsByContest.get(key) ?? noQuestions);
}

/** Returns whether another screen, such as the review screen, is using the contest's questions. */
export const useAreQuestionsInUse = (contest: ShownContest) =>
  useSyncExternalStore(subscribe, () => Boolean(userCounts.get(getKey(contest))));
