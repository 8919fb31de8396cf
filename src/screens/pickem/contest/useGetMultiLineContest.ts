/*
 * Loads one contest, strips questions that can't be played and keeps the result in component
 * state, with a summary of it in the store. After each accepted fetch, unchanged sections and
 * groups keep their previous objects, and the sections are published through `setCurrentQuestions`
 * for screens above this one. Refetching and pick checks are delegated to `useRefetchContest`,
 * which receives the fetch and the validation as callbacks. Submitting an entry also triggers a
 * refresh.
 */
import {deepEqual} from 'fast-equals';
import {useEffect, useState} from 'react';

import {QuestionStatus, type ContestRenderTypes} from '@/constants/schema';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetchContest} from '@/screens/shared/useRefetchContest';
import {useClientBackendService} from '@/services';
import type {MultiLineContestType, QuestionGroupType} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setContest} from '@/store/contests';
import {setCurrentTab} from '@/store/pickEm';
import {
  toError,
  isDefined,
  createNotFoundError,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

import {toPlayableQuestion} from '../lines/toPlayableQuestion';
import {setCurrentQuestions, useAreQuestionsInUse} from './currentQuestions';
import {useValidatePickEmSelections} from './useValidatePickEmSelections';

type Options = {contestId: string; contestRenderType: ContestRenderTypes; questionStatus?: QuestionStatus};

/**
 * Returns the contest with all its questions and refetches it after events that can change it. To show another contest,
 * remount the component.
 */
export function useGetMultiLineContest({
  contestId,
  contestRenderType,
  questionStatus = QuestionStatus.available,
}: Options) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {validateSelections, isPicked} = useValidatePickEmSelections({contestId, contestRenderType});

  const [contest, setLoadedContest] = useState<MultiLineContestType>();
  const [error, setError] = useState<OperationError>();
  const sections = contest?.sections;
  // `reuseUnchangedSections` builds a new `sections` array each time, so this runs again after
  // every accepted fetch, even if nothing changed. Until the first load, `sections` is undefined
  // and an empty map is published. The returned cleanup withdraws the questions on unmount.
  useEffect(
    () => setCurrentQuestions({contestId, contestRenderType, questionStatus}, sections),
    [contestId, contestRenderType, questionStatus, sections],
  );

  const startRequest = useRequestOrder();
  const operation = useOperation({
    fetchContest: async ({setTab}: {setTab: boolean}) => {
      // Has to start before the request is sent, so that `accept` can tell below whether this
      // response may still be applied.
      const request = startRequest();
      try {
        const {data} = await clientBackendService.getMultiLineContest({
          _id: contestId,
          questionStatus,
          renderType: contestRenderType,
        });
        // A response that isn't accepted changes neither the state nor the store.
        if (!request.accept()) return;
        const {multiLineContest} = data ?? {};
        if (!multiLineContest) {
          // Clears the old contest first, so that it isn't shown next to the error. The throw
          // lands in the catch below, which records it.
          setLoadedContest(undefined);
          throw createNotFoundError('contest');
        }

        const playableContest = toPlayableContest(multiLineContest);
        // The updater form compares with the contest held at that moment, not with the one from
        // the render in which the request began.
        setLoadedContest(previous => reuseUnchangedSections(playableContest, previous));
        setError(undefined);
        const {type, contestData, wheelsData} = multiLineContest;
        const renderType = contestRenderType;
        dispatch(setContest({contest: {_id: contestId, type, renderType, contestData, wheelsData}}));
        if (setTab) dispatch(setCurrentTab({contestId, contestRenderType, tab: 0}));
      } catch (cause) {
        // A stale request must not replace the state of a newer one with its error. The caller
        // still receives the failure, because it is rethrown either way.
        if (!request.isStale()) setError(toError(cause));
        throw cause;
      }
    },
  });

  const {fetchContest} = operation;

  const areQuestionsInUse = useAreQuestionsInUse({contestId, contestRenderType, questionStatus});
  const {
    refetch: refetchContest,
    refresh,
    checkPicks,
  } = useRefetchContest({
    contestId,
    contestRenderType,
    // The tab returns to 0 only while no contest is loaded. Later refetches keep the tab that the
    // player has chosen.
    fetchContest: () => fetchContest({setTab: !contest}),
    validateSelections,
    isPicked,
    refetchWhenHidden: areQuestionsInUse || !contest,
  });
  // Check the picks when another screen, such as the review screen, starts showing them. Earlier checks were throttled,
  // so their results may be outdated.
  useEffect(() => {
    if (areQuestionsInUse) void checkPicks();
  }, [areQuestionsInUse, checkPicks]);
  useEmitterListener(internalEventEmitter, 'multiLineEntrySubmitted', refresh);
  useEmitterListener(internalEventEmitter, 'wheelsEntrySubmitted', refresh);

  return {
    contest,
    error,
    /** Also true before the first request starts. */
    get isLoading() {
      // A failed first load ends this state, because `error` is then set. It is a getter, so
      // `operation.isLoading` is read only when a caller asks for it.
      return operation.isLoading || (!contest && !error);
    },
    fetchContest,
    refetchContest,
    fetchContestAndValidateSelections: refresh,
  };
}

/** Removes incomplete questions so that the player can still pick the others. */
const toPlayableContest = ({sections, ...contest}: MultiLineContestType): MultiLineContestType => ({
  ...contest,
  sections: sections?.map(section => ({...section, qG: section.qG?.map(toPlayableGroup)})),
});

/**
 * A group whose questions are all removed stays in the section with an empty `q`, so code that
 * reads `q[0]` must allow for undefined.
 */
const toPlayableGroup = ({q = [], ...group}: Partial<QuestionGroupType>) =>
  ({...group, q: q.map(toPlayableQuestion).filter(isDefined)}) as QuestionGroupType;

/** Reuses the objects of unchanged sections and groups to prevent re-renders. */
function reuseUnchangedSections(
  newContest: MultiLineContestType,
  previousContest?: MultiLineContestType,
): MultiLineContestType {
  const previousSections = new Map(previousContest?.sections?.map(section => [section.id, section]));
  const sections = newContest.sections?.map(({qG, gameFilters, ...section}) => {
    const previousSection = previousSections.get(section.id);
    // Groups are compared one by one before the section as a whole. If one of ten groups changes,
    // the section gets a new object but the other nine keep theirs, and so do the rows that
    // `createSectionRows` caches by group object.
    const newSection = {
      ...section,
      qG: qG && reuseUnchangedGroups(qG, previousSection?.qG),
      gameFilters: reuseIfEqual(gameFilters, previousSection?.gameFilters),
    };
    return reuseIfEqual(newSection, previousSection);
  });
  return {...newContest, sections};
}

function reuseUnchangedGroups(newGroups: QuestionGroupType[], previousGroups?: QuestionGroupType[]) {
  // A group is recognized by its first question. If that question disappears, the group finds no
  // predecessor and simply keeps its new object.
  const getGroupId = ({q}: QuestionGroupType) => q[0]?._id;
  const previousById = new Map(previousGroups?.map(group => [getGroupId(group), group]));
  return newGroups.map(group => reuseIfEqual(group, previousById.get(getGroupId(group))));
}

/**
 * Matching IDs only select the candidate. The old object is returned only if its whole content is
 * equal, so a wrong match can't bring back outdated data.
 */
const reuseIfEqual = <Value>(newValue: Value, previousValue?: Value) =>
  previousValue && deepEqual(previousValue, newValue) ? previousValue : newValue;
