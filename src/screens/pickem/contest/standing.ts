import {useSyncExternalStore} from 'react';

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
const readers = new Set<() => void>();
const none: Questions = new Map();

/** Notes how the questions of a contest stand, for screens above its own. Ends with what is given back. */
export function noteQuestions(contest: ShownContest, sections: MultiLineSectionType[] = []) {
  const key = keyOf(contest);
  const questions = new Map<string, Placed>();
  for (const group of sections.flatMap(({qG = []}) => qG)) {
    for (const question of group.q) questions.set(question._id, {group, question});
  }
  standing.set(key, questions);
  readers.forEach(tell => tell());
  return () => {
    if (standing.get(key) === questions) standing.delete(key);
  };
}

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

/** The questions of an open contest as they stand, by their ids. */
export const useStandingQuestions = (contest: ShownContest) =>
  useSyncExternalStore(subscribe, () => standing.get(keyOf(contest)) ?? none);
