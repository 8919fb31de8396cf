import type {SquadQuestion} from '@/services/records';

export type SquadPicks = {[questionId: string]: SquadQuestion};

/** A squad needs the right number of players, from at least two teams. */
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
