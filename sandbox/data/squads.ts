/**
 * To reach a milestone, the squad's total must be at least `reach` times its expected total. The payout is `multiplier`
 * times the entry fee.
 */
export const milestones = [
  {tier: 1, reach: 1.04, multiplier: 1.8},
  {tier: 2, reach: 1.22, multiplier: 4},
  {tier: 3, reach: 1.45, multiplier: 20},
];
