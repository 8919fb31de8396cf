// Runs the app's Android or iOS bundle in Node.js.
const {randomUUID} = require('node:crypto');
const {readdirSync, readFileSync} = require('node:fs');
const {dirname, join} = require('node:path');
const vm = require('node:vm');

const environments = require('../src/constants/environmentSettings.json');
const {phoneBundlesFolder} = require('../tools/setUp');
const {renderHtml} = require('./layout/renderHtml');
const models = require('./layout/devices');
const {findLayoutProblems} = require('./layout/findLayoutProblems');
const {createLayout} = require('./layout/yoga');
const {sendRequest} = require('./network');
const {nativeCapabilitiesFile} = require('./nativeCapabilities');
const {reanimated} = require('../package.json');

const [major, minor, patch] = require('react-native/package.json').version.split('.').map(Number);
const animationFlags = require('react-native-reanimated/src/featureFlags/staticFlags.json');

const memoize = compute => {
  const results = new Map();
  return key => {
    if (!results.has(key)) results.set(key, compute(key));
    return results.get(key);
  };
};
const readText = memoize(file => readFileSync(file, 'utf8'));
const compileScript = memoize(file => new vm.Script(readText(file), {filename: file}));
const getNativeCapabilities = memoize(platform => JSON.parse(readText(nativeCapabilitiesFile))[platform]);

const findBundle = memoize(platform => {
  const folder = join(phoneBundlesFolder, '_expo/static/js', platform);
  return join(
    folder,
    readdirSync(folder).find(name => name.endsWith('.js')),
  );
});

/**
 * Creates a JavaScript realm, which has its own global object, `Object`, `Array`, and so on. `load` evaluates a module
 * of the simulated phone in the realm so that `instanceof` works for the objects that it passes to the app.
 */
function createRealm() {
  const context = vm.createContext();
  compileScript(join(__dirname, 'system/hermes.js')).runInContext(context);
  const load = memoize(file => {
    const module = {};
    const run = vm.compileFunction(readText(file), ['require', 'module'], {
      filename: file,
      parsingContext: context,
    });
    run(name => load(join(dirname(file), `${name}.js`)), module);
    return module.exports;
  });
  return {
    globalObject: vm.runInContext('globalThis', context),
    evaluate: code => vm.runInContext(code, context),
    load,
    context,
  };
}

/** Converts the URL of a real server to the matching sandbox URL. Returns undefined for unknown hosts. */
function toSandboxUrl(url, sandboxUrl) {
  if (url.startsWith(sandboxUrl)) return url;
  const [name, {apiURL} = {}] =
    Object.entries(environments).find(([, environment]) => url.startsWith(environment.apiURL)) ?? [];
  return name && `${sandboxUrl}/${name}${url.slice(apiURL.length)}`;
}

/**
 * Loads the app on a simulated phone. `showFirstScreen` then starts it.
 *
 * - `deviceState`: storage, secrets, and permissions, which remain on the phone after the app ends
 * - `options`: the test's `PhoneOptions`
 * - `recordSystemEvent`: receives what the app does outside its own screens, such as "opens mailto:…"
 * - `reportError`: receives crashes, uncaught errors, and calls to native functions that `phones/modules` lacks
 */
function startClient({platform, model, sandbox, deviceState, options, recordSystemEvent, reportError}) {
  const {globalObject, context, load} = createRealm();
  const timers = new Set();
  const requests = new Set();
  const startTime = performance.now();
  let hasEnded = false;
  const nodeApi = {
    createRealm,
    createLayout,
    now: () => performance.now() - startTime,
    setTimer(task, delay) {
      if (hasEnded) return undefined;
      const timer = setTimeout(() => {
        timers.delete(timer);
        task();
      }, delay);
      timers.add(timer);
      return timer;
    },
    clearTimer(timer) {
      timers.delete(timer);
      clearTimeout(timer);
    },
    uuid: randomUUID,
    atob,
    btoa,
    encode: text => new TextEncoder().encode(text),
    decode: bytes => new TextDecoder().decode(bytes),
    /** Sends the request to the sandbox. Requests to unknown hosts fail as if the phone were offline. */
    send(options, listener) {
      const url = toSandboxUrl(options.url, sandbox);
      const request = sendRequest({...options, url, isOnline: options.isOnline && Boolean(url)}, listener);
      if (request) requests.add(request.on('close', () => requests.delete(request)));
      return request;
    },
    abort: request => request?.destroy(),
    /** Fails all pending requests. The server may have received them already. */
    breakConnections: () =>
      requests.forEach(request => request.destroy(new Error('The connection was lost'))),
  };

  const modules = readdirSync(join(__dirname, 'modules'))
    .filter(file => file.endsWith('.js'))
    .map(file => [file.replace('.js', ''), load(join(__dirname, 'modules', file))]);
  const phone = load(join(__dirname, 'system/index.js'))({
    platform,
    ...structuredClone(models[model]),
    reactNativeVersion: {major, minor, patch},
    animationFlags: {...animationFlags, ...reanimated?.staticFeatureFlags},
    nativeCapabilities: getNativeCapabilities(platform),
    models: Object.fromEntries(modules),
    nodeApi,
    deviceState,
    options,
    recordSystemEvent,
    reportError,
    log: message => process.env.LOG && console.log(message),
  });
  const bundle = findBundle(platform);
  phone.run(() => compileScript(bundle).runInContext(context));

  return {
    player: phone.player,
    /** Returns the screen's HTML, size, and layout problems. */
    inspectScreen() {
      phone.updateLayout();
      return {html: renderHtml(phone), layoutProblems: findLayoutProblems(phone), size: phone.screen};
    },
    showFirstScreen: phone.showFirstScreen,
    /** Returns the export with this name from any module in the bundle. */
    getExport(name) {
      const source = readText(bundle);
      const exportIndex = source.search(new RegExp(`exports\\.${name} = (?!undefined|exports)`));
      // Each module ends with its ID and the IDs of its dependencies: `},42,[7,8]);`
      const [, moduleId] = /\n\},(\d+),\[/.exec(source.slice(exportIndex)) ?? [];
      if (exportIndex < 0 || !moduleId) throw new Error(`No module of the app exports ${name}`);
      return globalObject.__r(Number(moduleId))[name];
    },
    /** Ends the app without notifying it, as iOS and Android do. */
    end() {
      hasEnded = true;
      timers.forEach(clearTimeout);
      nodeApi.breakConnections();
    },
  };
}

module.exports = {startClient};
