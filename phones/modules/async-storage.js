// Simulates AsyncStorage with the `storage` map of the device state, which this module shares
// rather than owns. Results reach the callbacks through `later`, with null as the error on
// success.
module.exports = ({deviceState: {storage}, options: {storageReadResults = []}, later}) => {
  const respond = (callback, ...values) => later(() => callback(null, ...values));
  let rootReadCount = 0;
  return {
    modules: {
      RNCAsyncStorage: {
        /** `storageReadResults` makes reads of the persisted store (`root`) fail or take longer. */
        multiGet(keys, callback) {
          // Only reads that include `root` use up an entry. With `['fails', 200]`, the first such
          // read reports an error, the second gets 200 as its delay, and later ones get no delay
          // of their own.
          const result = keys.includes('root') ? storageReadResults[rootReadCount++] : undefined;
          if (result === 'fails') return later(() => callback([{message: 'Database Error'}], null));
          const pairs = keys.map(key => [key, storage.get(key) ?? null]);
          const delay = result;
          later(() => callback(null, pairs), delay);
        },
        multiSet(pairs, callback) {
          for (const [key, value] of pairs) {
            // Values must be serialized beforehand. Anything else throws right away instead of
            // reaching the callback.
            if (typeof value !== 'string') throw new Error(`The value of ${key} is not a string`);
            storage.set(key, value);
          }
          respond(callback);
        },
        multiRemove(keys, callback) {
          keys.forEach(key => storage.delete(key));
          respond(callback);
        },
        getAllKeys: callback => respond(callback, [...storage.keys()]),
        clear(callback) {
          storage.clear();
          respond(callback);
        },
      },
    },
  };
};
