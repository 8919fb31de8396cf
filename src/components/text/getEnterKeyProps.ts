/** Returns no props, because iOS and Android already handle the Enter key of hardware keyboards. */
export const getEnterKeyProps = (_onPress: () => void): object => ({});
