module.exports = ({deviceState: {storage}, options: {storageReadResults = []}, later}) => {
  const answer = (callback, ...values) => later(() => callback(null, ...values));
  let reads = 0;
  return {
    modules: {
      RNCAsyncStorage: {
        multiGet(keys, callback) {
          const outcome = keys.includes('root') ? storageReadResults[reads++] : undefined;
          if (outcome === 'fails') return later(() => callback([{message: 'Database Error'}], null));
          const found = keys.map(key => [key, storage.get(key) ?? null]);
          later(() => callback(null, found), outcome);
        },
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
