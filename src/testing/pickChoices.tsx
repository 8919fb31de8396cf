import type {ContestRenderTypes} from '@/constants/schema';
import {useGetMultiLineContest} from '@/screens/pickem/contest/useGetMultiLineContest';
import {Choice} from '@/screens/pickem/lines/Choice';
import {MultiLineQuestion} from '@/screens/pickem/lines/MultiLineQuestion';
import {getShownLine} from '@/screens/pickem/lines/questionView';
import {clientBackendService} from '@/services/ClientBackendService';
import type {MultiLineQuestionType, QuestionGroupType} from '@/services/records';
import {selectContest, selectPickEmSelections, store} from '@/store';

import {renderAndPress, runWithHook} from './separateRenderer';

/** IDs of the sandbox's contests. */
const contestIds = {multiLine: 'pick-em', wheels: 'whirlo'} satisfies {[type in ContestRenderTypes]?: string};

const hasTwoChoices = (question: MultiLineQuestionType) => getShownLine(question)?.c.length === 2;

type QuestionInGroup = {group: QuestionGroupType; question: MultiLineQuestionType};

/** Fetches the contest and returns one question with two choices for each team. Ignores promotions. */
async function fetchQuestionsOfDifferentTeams(
  contestId: string,
  renderType: ContestRenderTypes,
): Promise<QuestionInGroup[]> {
  const {data} = await clientBackendService.getMultiLineContest({
    _id: contestId,
    questionStatus: 'available',
    renderType,
  });
  const groups = data.multiLineContest.sections?.flatMap(({qG = []}) => qG) ?? [];
  const questionsByTeam = new Map<string | undefined, QuestionInGroup>();
  for (const group of groups) {
    const question = group.q.find(hasTwoChoices);
    if (question && !group.promoData) questionsByTeam.set(group.teamId, {group, question});
  }
  return [...questionsByTeam.values()];
}

/**
 * Picks the first choice of `count` questions about athletes from different teams. Keeps existing picks. Returns the
 * contest's scope.
 */
export async function pickChoices(count: number, contestRenderType: keyof typeof contestIds = 'multiLine') {
  const scope = {contestId: contestIds[contestRenderType], contestRenderType};
  // If a screen has already loaded the contest, loading it again would replace the questions on that screen.
  const isContestLoaded = Boolean(selectContest(scope)(store.getState()));
  if (!isContestLoaded) {
    await runWithHook(
      () => useGetMultiLineContest(scope),
      ({fetchContest}) => fetchContest({setTab: true}),
    );
  }
  const questions = await fetchQuestionsOfDifferentTeams(scope.contestId, contestRenderType);
  const pickedIds = Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {});
  for (const {group, question} of questions.slice(0, count)) {
    if (pickedIds.includes(question._id)) continue;
    await renderAndPress(<MultiLineQuestion {...scope} section={group} question={question} />, Choice);
  }
  return scope;
}
