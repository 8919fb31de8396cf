import type {QuestionGroupType} from '@/services/records';

/** Checks whether the picks can be submitted as an entry, and which requirements they meet. */
export function checkPickRequirements({
  picks,
  groups,
  minLegs,
  maxLegs,
}: {
  picks?: {[questionId: string]: string};
  groups?: {[questionId: string]: Pick<QuestionGroupType, 'teamId' | 'promoData'>};
  minLegs: number;
  maxLegs: number;
}) {
  const hasPickData = picks !== undefined && groups !== undefined;
  const answeredQuestions = hasPickData ? Object.keys(picks) : [];
  const pickedGroups = hasPickData ? Object.values(groups) : [];
  const legs = answeredQuestions.length;
  // All groups without a team count as one team.
  const uniqueTeams = new Set(pickedGroups.map(({teamId}) => teamId)).size;
  const satisfiedLegsRequirement = hasPickData && minLegs <= legs && legs <= maxLegs;
  const satisfiedTeamsRequirement = uniqueTeams >= 2;
  return {
    validEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
    satisfiedLegsRequirement,
    satisfiedTeamsRequirement,
    uniqueTeams,
    hasPromoSelection: pickedGroups.some(({promoData}) => Boolean(promoData?.isPromo)),
    answeredQuestions,
  };
}
