/** US states in which paid contests are forbidden. */
export const restrictedStates = ['WA', 'ID'];

/** US states in which only the wheel game is forbidden. */
export const statesWithoutWheel = ['NY'];
