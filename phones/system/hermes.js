// Removes Node.js features that React Native's JavaScript engine, Hermes, doesn't have.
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
// Some versions of Hermes lack these.
delete Promise.allSettled;
delete Promise.any;

// Hermes parses only ISO 8601 and its own format, "Tue Dec 22 2026 23:26:40 GMT+0000".
const supportedDate =
  /^([+-]\d{6}|\d{4})(-\d\d(-\d\d([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?)?)?$|^[A-Z][a-z]{2},? /;
const {parse} = Date;
Date.parse = text => (supportedDate.test(text) ? parse(text) : NaN);
globalThis.Date = new Proxy(Date, {
  construct(target, args, newTarget) {
    const isText = args.length === 1 && typeof args[0] === 'string';
    return Reflect.construct(target, isText ? [Date.parse(args[0])] : args, newTarget);
  },
});
Date.prototype.constructor = Date;

// React Native replaces promises with a polyfill unless `hasPromise` returns true.
globalThis.HermesInternal = {
  hasPromise: () => true,
  hasToStringBug: () => false,
  getRuntimeProperties: () => ({'OSS Release Version': 'simulated'}),
  ttiReached() {},
};
