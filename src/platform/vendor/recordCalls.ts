type Method = (...args: unknown[]) => unknown;
type Call = {service: string; method: string; args: unknown[]};

/** What tests reach as `globalThis.__sandbox`. Services and methods are named "analytics.logEvent". */
class Sandbox {
  calls: Call[] = [];
  /** Answers may be chosen before the client loads, for what start-up asks. */
  private answers = new Map<string, unknown>(Object.entries(globalThis.__sandboxAnswers ?? {}));

  getCalls(name: string) {
    return this.calls.filter(call => `${call.service}.${call.method}` === name).map(call => call.args);
  }

  /** From now on the method gives this value, or what this function returns, instead of its own answer. */
  setResult(name: string, value: unknown) {
    this.answers.set(name, value);
  }

  /** Hands an event to every listener that was passed to the method and not yet removed. */
  emitEvent(name: string, ...event: unknown[]) {
    this.listeners.get(name)?.forEach(listener => listener(...event));
  }

  reset() {
    this.calls = [];
    this.answers.clear();
  }

  private listeners = new Map<string, Set<Method>>();

  handle({service, method, args}: Call, ownAnswer: () => unknown) {
    const name = `${service}.${method}`;
    this.calls.push({service, method, args});
    const listeners = args.filter((arg): arg is Method => typeof arg === 'function');
    if (listeners.length) {
      const known = this.listeners.get(name) ?? new Set<Method>();
      this.listeners.set(name, known);
      listeners.forEach(listener => known.add(listener));
      const unsubscribe = ownAnswer();
      return () => {
        listeners.forEach(listener => known.delete(listener));
        if (typeof unsubscribe === 'function') unsubscribe();
      };
    }
    if (!this.answers.has(name)) return ownAnswer();
    const answer = this.answers.get(name);
    return typeof answer === 'function' ? answer(...args) : answer;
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
      const own = Reflect.get(target, method, receiver);
      if (typeof own !== 'function' || typeof method !== 'string') return own;
      return (...args: unknown[]) =>
        sandbox.handle({service, method, args}, () => Reflect.apply(own, target, args));
    },
  });
}
