/** The milestones of a squad: how far above what is expected of its players, and what that pays. */
export const milestones = [
  {tier: 1, reach: 1.04, multiplier: 1.8},
  {tier: 2, reach: 1.22, multiplier: 4},
  {tier: 3, reach: 1.45, multiplier: 20},
];
