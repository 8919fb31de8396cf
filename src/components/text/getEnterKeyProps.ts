/** Returns no props, because iOS and Android handle the Enter key of connected keyboards automatically. */
export const getEnterKeyProps = (_onPress: () => void): object => ({});
