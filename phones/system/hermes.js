// What Node.js can do and the phones' engine can't.
for (const name of ['console', 'WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry']) {
  delete globalThis[name];
}
for (const name of [
  'DisplayNames',
  'ListFormat',
  'Locale',
  'PluralRules',
  'RelativeTimeFormat',
  'Segmenter',
]) {
  delete Intl[name];
}
for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name];
// Its promises are its own, and not every version of it has these.
delete Promise.allSettled;
delete Promise.any;

// Of dates it reads ISO 8601 and what it writes itself, "Tue Dec 22 2026 23:26:40 GMT+0000", and no other text.
const readable =
  /^([+-]\d{6}|\d{4})(-\d\d(-\d\d([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?)?)?$|^[A-Z][a-z]{2},? /;
const {parse} = Date;
Date.parse = text => (readable.test(text) ? parse(text) : NaN);
globalThis.Date = new Proxy(Date, {
  construct(target, args, caller) {
    const isText = args.length === 1 && typeof args[0] === 'string';
    return Reflect.construct(target, isText ? [Date.parse(args[0])] : args, caller);
  },
});
Date.prototype.constructor = Date;

// React Native takes an engine that says so for one with promises of its own.
globalThis.HermesInternal = {
  hasPromise: () => true,
  hasToStringBug: () => false,
  getRuntimeProperties: () => ({'OSS Release Version': 'stand-in'}),
  ttiReached() {},
};
