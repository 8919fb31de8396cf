import {PressableOpacity} from '@/components';
import {useGetSquadPickSelection} from '@/screens/squad/contest/useGetSquadPickSelection';
import {SelectableSquadQuestion} from '@/screens/squad/picks/SelectableSquadQuestion';
import {clientBackendService} from '@/services/ClientBackendService';
import type {SquadQuestion} from '@/services/records';
import {selectSquadActiveStatisticProperties, selectSquadSelections, store} from '@/store';

import {renderAndPress, runWithHook} from './separateRenderer';

/** Fetches the contest and returns one question per team. All of them are for the contest's first statistic. */
async function fetchAthletesOfDifferentTeams(contestId: string) {
  const response = await clientBackendService.getSquadContest({contestId, questionStatuses: ['available']});
  const questions = response?.squadContest?.sections?.[0]?.statistics?.[0]?.questions ?? [];
  const questionsByTeam = new Map(questions.map(question => [question.teamId, question]));
  return [...questionsByTeam.values()];
}

/**
 * Drafts `count` athletes from different teams for the first statistic of the sandbox's squad contest. If the squad is
 * full, the next athlete replaces the first one. Returns the contest's scope.
 */
export async function draftSquad(count: number) {
  const scope = {contestId: 'trekline', contestRenderType: 'squad'} as const;
  await runWithHook(
    () => useGetSquadPickSelection(scope),
    ({fetchPickSelection}) => fetchPickSelection(),
  );
  const questions = await fetchAthletesOfDifferentTeams(scope.contestId);
  /** Drafts the athlete, or removes them from the squad. */
  const toggleAthlete = (question: SquadQuestion) =>
    renderAndPress(
      <SelectableSquadQuestion contestId={scope.contestId} question={question} />,
      PressableOpacity,
    );
  for (const question of questions.slice(0, count)) {
    const squad = Object.values(selectSquadSelections(scope)(store.getState()) ?? {});
    const isDrafted = squad.some(({_id}) => _id === question._id);
    if (isDrafted) continue;

    const {maxLegs} = selectSquadActiveStatisticProperties(scope)(store.getState());
    const isSquadFull = squad.length === maxLegs;
    if (isSquadFull) await toggleAthlete(squad[0]!);
    await toggleAthlete(question);
  }
  return scope;
}
