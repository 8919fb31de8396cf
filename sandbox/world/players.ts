export type Player = {id: string; username: string; email: string; password: string; phone: string};

/** One player for each situation that screens tell apart; they share one password. */
export const seededPlayers = (): Player[] => [
  {id: 'u1', username: 'Ann', email: 'ann@example.test', password: 'letmein1', phone: '2015550101'},
];
