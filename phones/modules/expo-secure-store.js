module.exports = ({isIOS, deviceState: {secrets}, nodeApi}) => {
  function check(key) {
    if (!/^[\w.-]+$/.test(key)) throw new Error(`SecureStore: invalid key ${key}`);
  }
  return {
    modules: {
      ExpoSecureStore: {
        async getValueWithKeyAsync(key) {
          check(key);
          return secrets.get(key) ?? null;
        },
        async setValueWithKeyAsync(value, key) {
          check(key);
          if (!isIOS && nodeApi.encode(value).length > 2048)
            throw new Error(`SecureStore: ${key} is too long`);
          secrets.set(key, value);
        },
        async deleteValueWithKeyAsync(key) {
          check(key);
          secrets.delete(key);
        },
      },
    },
  };
};
