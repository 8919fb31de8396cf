import {useCallback, useSyncExternalStore} from 'react';

import type {QuestionStatus} from '@/constants/schema';
import type {MultiLineQuestionType, MultiLineSectionType, QuestionGroupType} from '@/services/records';
import type {ContestScope} from '@/store/contests';

type ShownContest = ContestScope & {questionStatus: QuestionStatus};

type Placed = {group: QuestionGroupType; question: MultiLineQuestionType};
type Questions = ReadonlyMap<string, Placed>;

const keyOf = ({contestId, contestRenderType, questionStatus}: ShownContest) =>
  [contestId, contestRenderType, questionStatus].join(' ');

/** By contest. They are thousands, and read by few: the store would be slow with them. */
const standing = new Map<string, Questions>();
const none: Questions = new Map();

/** By contest as well. */
const readers = new Map<string, Set<() => void>>();
const watchers = new Set<() => void>();

/** Notes how the questions of a contest stand, for screens above its own. Ends with what is given back. */
export function setCurrentQuestions(contest: ShownContest, sections: MultiLineSectionType[] = []) {
  const key = keyOf(contest);
  const questions = new Map<string, Placed>();
  for (const group of sections.flatMap(({qG = []}) => qG)) {
    for (const question of group.q) questions.set(question._id, {group, question});
  }
  standing.set(key, questions);
  readers.get(key)?.forEach(tell => tell());
  return () => {
    if (standing.get(key) === questions) standing.delete(key);
  };
}

/** The questions of an open contest as they stand, by their ids. */
export function useCurrentQuestions(contest: ShownContest) {
  const key = keyOf(contest);
  const subscribe = useCallback(
    (reader: () => void) => {
      const others = readers.get(key) ?? new Set();
      readers.set(key, others.add(reader));
      watchers.forEach(tell => tell());
      return () => {
        others.delete(reader);
        watchers.forEach(tell => tell());
      };
    },
    [key],
  );
  return useSyncExternalStore(subscribe, () => standing.get(key) ?? none);
}

function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

/** Whether a screen above the contest's own shows its questions. */
export const useHasQuestionListeners = (contest: ShownContest) =>
  useSyncExternalStore(watch, () => Boolean(readers.get(keyOf(contest))?.size));
