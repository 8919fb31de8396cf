/** A failure is for who waits for the answer; others may leave it alone. */
function mayFail<Answer>(answer: Answer): Answer {
  Promise.resolve(answer).catch(() => {});
  return answer;
}

/** Methods that take a listener answer with the function that ends its subscription. */
const isSubscription = (args: unknown[]) => args.some(arg => typeof arg === 'function');

/**
 * Every service of an outside vendor is an interface of ours, which the vendor's SDK fills on phones, in the
 * `sdk.native.ts` of its folder. Until there is one, and in browsers, `sdk.ts` does nothing and answers what a service
 * without data would. A build for the sandbox wraps it, so that tests can read what it was told and choose its answers.
 *
 * A service that fails stops nobody who doesn't wait for it: what it throws at once comes as a promise that rejects.
 * Where a method answers with a plain value, `fallback` says what stands in for it then.
 */
export function vendorService<T extends object>(name: string, sdk: T, fallback: Partial<T> = {}): T {
  const service: T = process.env.EXPO_PUBLIC_SANDBOX ? require('./recordCalls').recordCalls(name, sdk) : sdk;
  return new Proxy(service, {
    get(target, key, receiver) {
      const own = Reflect.get(target, key, receiver);
      if (typeof own !== 'function') return own;
      return (...args: unknown[]) => {
        try {
          return mayFail(Reflect.apply(own, target, args));
        } catch (cause) {
          const instead = Reflect.get(fallback, key);
          if (typeof instead === 'function') return Reflect.apply(instead, fallback, args);
          return isSubscription(args) ? () => {} : mayFail(Promise.reject(cause));
        }
      };
    },
  });
}
