import type {SquadQuestion} from '@/services/records';

export type SquadPicks = {[questionId: string]: SquadQuestion};

/** Checks whether the squad has the required number of picks, from at least two teams. */
export function checkSquadRequirements(
  picks: SquadPicks | undefined,
  {minLegs, maxLegs}: {minLegs: number; maxLegs: number},
) {
  const athletes = Object.values(picks ?? {});
  const satisfiedLegsRequirement = minLegs <= athletes.length && athletes.length <= maxLegs;
  const satisfiedTeamsRequirement = new Set(athletes.map(({teamId}) => teamId)).size > 1;
  return {
    isValidEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
    satisfiedLegsRequirement,
    satisfiedTeamsRequirement,
  };
}
