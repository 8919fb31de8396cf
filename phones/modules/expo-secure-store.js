// Simulates expo-secure-store with the `secrets` map of the device state. Each call checks its key
// first, and an invalid one rejects before the map is touched.
module.exports = ({isIOS, deviceState: {secrets}, nodeApi}) => {
  function assertValidKey(key) {
    if (!/^[\w.-]+$/.test(key)) throw new Error(`SecureStore: invalid key ${key}`);
  }
  return {
    modules: {
      ExpoSecureStore: {
        async getValueWithKeyAsync(key) {
          assertValidKey(key);
          return secrets.get(key) ?? null;
        },
        async setValueWithKeyAsync(value, key) {
          assertValidKey(key);
          // The limit applies to Android only and counts encoded bytes, not characters. Exactly
          // 2048 still passes.
          const isTooLong = !isIOS && nodeApi.encode(value).length > 2048;
          if (isTooLong) throw new Error(`SecureStore: the value of ${key} is longer than 2048 bytes`);
          secrets.set(key, value);
        },
        async deleteValueWithKeyAsync(key) {
          assertValidKey(key);
          secrets.delete(key);
        },
      },
    },
  };
};
