/** Where nothing may be played for money. */
export const restrictedStates = ['WA', 'ID'];

/** Where only the wheel may not be spun. */
export const statesWithoutWheel = ['NY'];
