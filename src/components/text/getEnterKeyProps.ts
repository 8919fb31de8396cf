/** Phones leave it to the system to press what a keyboard has chosen. */
export const getEnterKeyProps = (_onPress: () => void): object => ({});
