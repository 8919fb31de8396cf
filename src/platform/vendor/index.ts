/** Prevents an "unhandled rejection" error if the caller ignores a promise that rejects. */
function ignoreUnhandledRejection<Result>(result: Result): Result {
  Promise.resolve(result).catch(() => {});
  return result;
}

/**
 * Wraps a vendor's SDK so that its errors can't crash the app. If a method throws synchronously, the wrapper returns:
 *
 * - the result of the method with the same name in `fallback`, if there is one
 * - otherwise a no-op unsubscribe function, if the method takes a listener
 * - otherwise a rejected promise
 *
 * In sandbox builds, tests can also read the calls and override the results.
 *
 * Browsers and tests use the service's `sdk.ts`, which works without the vendor's SDK. iOS and Android use
 * `sdk.native.ts` if it exists.
 */
export function vendorService<T extends object>(name: string, sdk: T, fallback: Partial<T> = {}): T {
  const service: T = process.env.EXPO_PUBLIC_SANDBOX ? require('./recordCalls').recordCalls(name, sdk) : sdk;
  return new Proxy(service, {
    get(target, key, receiver) {
      const member = Reflect.get(target, key, receiver);
      if (typeof member !== 'function') return member;
      return (...args: unknown[]) => {
        try {
          return ignoreUnhandledRejection(Reflect.apply(member, target, args));
        } catch (error) {
          const fallbackMethod = Reflect.get(fallback, key);
          if (typeof fallbackMethod === 'function') return Reflect.apply(fallbackMethod, fallback, args);
          const hasListener = args.some(arg => typeof arg === 'function');
          if (hasListener) return () => {};
          return ignoreUnhandledRejection(Promise.reject(error));
        }
      };
    },
  });
}
