/**
 * `reach` is the required total of the squad, as a factor of its expected total. `multiplier` is the payout for
 * reaching it.
 */
export const milestones = [
  {tier: 1, reach: 1.04, multiplier: 1.8},
  {tier: 2, reach: 1.22, multiplier: 4},
  {tier: 3, reach: 1.45, multiplier: 20},
];
