type Method = (...args: unknown[]) => unknown;
type Call = {service: string; method: string; args: unknown[]};

/** Lets tests observe and control the vendor SDKs. Methods have names such as "analytics.logEvent". */
class Sandbox {
  calls: Call[] = [];
  private listeners = new Map<string, Set<Method>>();
  /** Tests set `__sandboxAnswers` before the app loads, to override results during startup. */
  private results = new Map<string, unknown>(Object.entries(globalThis.__sandboxAnswers ?? {}));

  /** Returns the arguments of each call. */
  getCalls(name: string) {
    return this.calls.filter(call => `${call.service}.${call.method}` === name).map(call => call.args);
  }

  /** Makes the method return `value`, or the result of `value` if it's a function. */
  setResult(name: string, value: unknown) {
    this.results.set(name, value);
  }

  /** Calls the listeners that were passed to the method. */
  emitEvent(name: string, ...event: unknown[]) {
    this.listeners.get(name)?.forEach(listener => listener(...event));
  }

  /** Clears the recorded calls and overridden results. Listeners stay subscribed. */
  reset() {
    this.calls = [];
    this.results.clear();
  }

  /** Records a call, and returns the overridden result or the result of `callSdk`. */
  handleCall({service, method, args}: Call, callSdk: () => unknown) {
    const name = `${service}.${method}`;
    this.calls.push({service, method, args});

    const newListeners = args.filter((arg): arg is Method => typeof arg === 'function');
    if (newListeners.length) {
      const listeners = this.listeners.get(name) ?? new Set<Method>();
      this.listeners.set(name, listeners);
      newListeners.forEach(listener => listeners.add(listener));
      const unsubscribe = callSdk();
      return () => {
        newListeners.forEach(listener => listeners.delete(listener));
        if (typeof unsubscribe === 'function') unsubscribe();
      };
    }

    if (!this.results.has(name)) return callSdk();
    const result = this.results.get(name);
    return typeof result === 'function' ? result(...args) : result;
  }
}

declare global {
  var __sandbox: Sandbox | undefined;
  var __sandboxAnswers: Record<string, unknown> | undefined;
}

const sandbox = (globalThis.__sandbox ??= new Sandbox());

export function recordCalls<T extends object>(service: string, sdk: T): T {
  return new Proxy(sdk, {
    get(target, method, receiver) {
      const member = Reflect.get(target, method, receiver);
      if (typeof member !== 'function' || typeof method !== 'string') return member;
      return (...args: unknown[]) =>
        sandbox.handleCall({service, method, args}, () => Reflect.apply(member, target, args));
    },
  });
}
