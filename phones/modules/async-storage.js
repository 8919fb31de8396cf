module.exports = ({kept: {storage}, later}) => {
  const answer = (callback, ...values) => later(() => callback(null, ...values));
  return {
    modules: {
      RNCAsyncStorage: {
        multiGet: (keys, callback) =>
          answer(
            callback,
            keys.map(key => [key, storage.get(key) ?? null]),
          ),
        multiSet(pairs, callback) {
          for (const [key, value] of pairs) {
            if (typeof value !== 'string') throw new Error(`What is stored as ${key} is no text`);
            storage.set(key, value);
          }
          answer(callback);
        },
        multiRemove(keys, callback) {
          keys.forEach(key => storage.delete(key));
          answer(callback);
        },
        getAllKeys: callback => answer(callback, [...storage.keys()]),
        clear(callback) {
          storage.clear();
          answer(callback);
        },
      },
    },
  };
};
