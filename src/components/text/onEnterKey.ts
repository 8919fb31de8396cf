/** Phones leave it to the system to press what a keyboard has chosen. */
export const onEnterKey = (_onPress: () => void): object => ({});
