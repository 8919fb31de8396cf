import {act} from '@testing-library/react-native';

import type {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {clientBackendService} from '@/services/ClientBackendService';
import {store} from '@/store';
import {setContest} from '@/store/contests';
import {addChoiceMultipliers, addSelection, getSportDataKey} from '@/store/pickEm';
import {addSelection as draftPlayer} from '@/store/squad';

/** Which contest of the sandbox is played as what. */
const contests = {multiLine: 'pick-em', wheels: 'whirlo'} satisfies {[type in ContestRenderTypes]?: string};

/**
 * Opens a contest of the sandbox and picks the first side of as many questions, each of another team, as the contest's
 * screen would. Gives the contest's scope.
 */
export async function pick(count: number, contestRenderType: keyof typeof contests = 'multiLine') {
  const scope = {contestId: contests[contestRenderType], contestRenderType};
  const {data} = await clientBackendService.getMultiLineContest({
    _id: scope.contestId,
    questionStatus: 'available',
    renderType: contestRenderType,
  });
  const {sections = [], ...contest} = data.multiLineContest;
  const byTeam = new Map(
    sections.flatMap(({qG = []}) =>
      qG.flatMap(group => {
        const question = group.q.find(({c, pci}) => c[pci]?.c.length === 2);
        return question && !group.promoData ? [[group.teamId, {group, question}] as const] : [];
      }),
    ),
  );

  act(() => {
    store.dispatch(setContest({contest: {...contest, _id: scope.contestId, renderType: contestRenderType}}));
    for (const {group, question} of [...byTeam.values()].slice(0, count)) {
      const [choiceId, , multiplier] = question.c[question.pci]!.c[0]!;
      store.dispatch(
        addSelection({
          ...scope,
          questionId: question._id,
          choiceId,
          sportdataKeys: [getSportDataKey(group)],
          selectionData: {...group, q: [question]},
        }),
      );
      store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: multiplier}}));
    }
  });
  return scope;
}

/** Drafts as many players, each of another team, for the first statistic of the sandbox's squad contest. */
export async function draft(count: number) {
  const scope = {contestId: 'trekline', contestRenderType: 'squad'} as const;
  const questionStatuses: QuestionStatus[] = ['available'];
  const {squadContest} = (await clientBackendService.getSquadContest({...scope, questionStatuses}))!;
  const players = squadContest?.sections?.[0]?.statistics?.[0]?.questions ?? [];
  const byTeam = new Map(players.map(question => [question.teamId, question]));
  act(() => {
    store.dispatch(setContest({contest: squadContest!}));
    for (const question of [...byTeam.values()].slice(0, count)) {
      store.dispatch(draftPlayer({contestId: scope.contestId, question}));
    }
  });
  return scope;
}
