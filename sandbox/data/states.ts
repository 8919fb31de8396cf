/** US states that forbid paid contests. */
export const restrictedStates = ['WA', 'ID'];

/** US states that forbid only the wheel game. */
export const statesWithoutWheel = ['NY'];
