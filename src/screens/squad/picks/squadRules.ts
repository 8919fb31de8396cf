import type {SquadQuestion} from '@/services/records';

export type SquadPicks = {[questionId: string]: SquadQuestion};

/** Whether the picks make a squad. */
export function checkSquadRequirements(
  picks: SquadPicks | undefined,
  {minLegs, maxLegs}: {minLegs: number; maxLegs: number},
) {
  const players = Object.values(picks ?? {});
  const satisfiedLegsRequirement = minLegs <= players.length && players.length <= maxLegs;
  const satisfiedTeamsRequirement = new Set(players.map(({teamId}) => teamId)).size > 1;
  return {
    isValidEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
    satisfiedLegsRequirement,
    satisfiedTeamsRequirement,
  };
}
