import {deepEqual} from 'fast-equals';
import {useEffect, useLayoutEffect, useRef, useState} from 'react';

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
import {setCurrentQuestions, useHasQuestionListeners} from './currentQuestions';
import {useValidatePickEmSelections} from './useValidatePickEmSelections';

type Request = {contestId: string; contestRenderType: ContestRenderTypes; questionStatus?: QuestionStatus};
type Loaded = {asked: string; contest?: MultiLineContestType; error?: OperationError};

/** A question that the backend sends in part doesn't keep the others from being played. */
const playable = ({q = [], ...group}: Partial<QuestionGroupType>) =>
  ({...group, q: q.map(toPlayableQuestion).filter(isDefined)}) as QuestionGroupType;

const playableContest = ({sections, ...contest}: MultiLineContestType): MultiLineContestType => ({
  ...contest,
  sections: sections?.map(section => ({...section, qG: section.qG?.map(playable)})),
});

const keep = <Part>(next: Part, before?: Part) => (before && deepEqual(before, next) ? before : next);

const idOfGroup = ({q}: QuestionGroupType) => q[0]?._id;

function keepGroups(next: QuestionGroupType[], before?: QuestionGroupType[]) {
  const known = new Map(before?.map(group => [idOfGroup(group), group]));
  return next.map(group => keep(group, known.get(idOfGroup(group))));
}

/** What says the same as before stays the same object, so that it isn't drawn again. */
function keepSections(next: MultiLineContestType, previous?: MultiLineContestType): MultiLineContestType {
  const known = new Map(previous?.sections?.map(section => [section.id, section]));
  const sections = next.sections?.map(({qG, gameFilters, ...section}) => {
    const before = known.get(section.id);
    const kept = {
      ...section,
      qG: qG && keepGroups(qG, before?.qG),
      gameFilters: keep(gameFilters, before?.gameFilters),
    };
    return keep(kept, before);
  });
  return {...next, sections};
}

/** Loads a contest with all its questions, and loads it again shortly after anything changed that it depends on. */
export function useGetMultiLineContest({
  contestId,
  contestRenderType,
  questionStatus = QuestionStatus.available,
}: Request) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {validateSelections, isPicked} = useValidatePickEmSelections({contestId, contestRenderType});

  const asked = [contestId, contestRenderType, questionStatus].join(' ');
  const latestAsked = useRef(asked);
  useLayoutEffect(() => {
    latestAsked.current = asked;
  });
  const begin = useRequestOrder();
  const [loaded, setLoaded] = useState<Loaded>({asked});
  const {contest, error} = loaded.asked === asked ? loaded : {};

  const sections = contest?.sections;
  useEffect(
    () => setCurrentQuestions({contestId, contestRenderType, questionStatus}, sections),
    [contestId, contestRenderType, questionStatus, sections],
  );

  const operation = useOperation({
    fetchContest: async ({setTab}: {setTab: boolean}) => {
      const reply = begin();
      /** What is answered late says how things were before, or in a contest that isn't shown any more. */
      const isOutdated = () => latestAsked.current !== asked || reply.isStale();
      const keep = (change: Omit<Loaded, 'asked'>) =>
        setLoaded(last => ({...(last.asked === asked && last), ...change, asked}));

      try {
        const {data} = await clientBackendService.getMultiLineContest({
          _id: contestId,
          questionStatus,
          renderType: contestRenderType,
        });
        if (isOutdated()) return;
        reply.accept();
        const {multiLineContest} = data ?? {};
        if (!multiLineContest) {
          keep({contest: undefined});
          throw createNotFoundError('contest');
        }

        const read = playableContest(multiLineContest);
        setLoaded(last => ({
          asked,
          contest: keepSections(read, last.asked === asked ? last.contest : undefined),
        }));
        const {type, contestData, wheelsData} = multiLineContest;
        const renderType = contestRenderType;
        dispatch(setContest({contest: {_id: contestId, type, renderType, contestData, wheelsData}}));
        if (setTab) dispatch(setCurrentTab({contestId, contestRenderType, tab: 0}));
      } catch (cause) {
        if (!isOutdated()) keep({error: toError(cause)});
        throw cause;
      }
    },
  });

  const {fetchContest} = operation;

  const areQuestionsRead = useHasQuestionListeners({contestId, contestRenderType, questionStatus});
  const {
    refetch: refetchContest,
    refresh,
    checkPicks,
  } = useRefetchContest({
    contestId,
    contestRenderType,
    fetchContest: () => fetchContest({setTab: !contest}),
    validateSelections,
    isPicked,
    refetchWhenHidden: areQuestionsRead || !contest,
  });
  // One may have closed before it was picked, while its news waited for others.
  useEffect(() => {
    if (areQuestionsRead) void checkPicks();
  }, [areQuestionsRead, checkPicks]);
  useEmitterListener(internalEventEmitter, 'multiLineEntrySubmitted', refresh);
  useEmitterListener(internalEventEmitter, 'wheelsEntrySubmitted', refresh);

  return {
    contest,
    error,
    // Before the first request there is nothing to show yet, and nothing to regret.
    get isLoading() {
      return operation.isLoading || (!contest && !error);
    },
    fetchContest,
    refetchContest,
    fetchContestAndValidateSelections: refresh,
  };
}
