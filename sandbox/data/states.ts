/** Where nothing may be played for money. */
export const closedStates = ['WA', 'ID'];

/** Where only the wheel may not be spun. */
export const wheelFreeStates = ['NY'];
