// Runs a phone bundle in Node.js, in a JavaScript world of its own.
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
const {send} = require('./network');
const {nativeCapabilitiesFile} = require('./nativeCapabilities');
const {reanimated} = require('../package.json');

const [major, minor, patch] = require('react-native/package.json').version.split('.').map(Number);
const animationFlags = require('react-native-reanimated/src/featureFlags/staticFlags.json');
const remembering = make => {
  const made = new Map();
  return key => {
    if (!made.has(key)) made.set(key, make(key));
    return made.get(key);
  };
};
const textOf = remembering(file => readFileSync(file, 'utf8'));
const scriptOf = remembering(file => new vm.Script(textOf(file), {filename: file}));
const nativeCapabilities = remembering(platform => JSON.parse(textOf(nativeCapabilitiesFile))[platform]);

const bundleOf = remembering(platform => {
  const folder = join(phoneBundlesFolder, '_expo/static/js', platform);
  return join(
    folder,
    readdirSync(folder).find(name => name.endsWith('.js')),
  );
});

/** Everything in it belongs to it, as `instanceof` tells: our own files are loaded anew for each. */
function createWorld() {
  const context = vm.createContext();
  scriptOf(join(__dirname, 'system/hermes.js')).runInContext(context);
  const load = remembering(file => {
    const module = {};
    const run = vm.compileFunction(textOf(file), ['require', 'module'], {
      filename: file,
      parsingContext: context,
    });
    run(name => load(join(dirname(file), `${name}.js`)), module);
    return module.exports;
  });
  return {
    world: vm.runInContext('globalThis', context),
    evaluate: code => vm.runInContext(code, context),
    load,
    context,
  };
}

/** Where the sandbox has what a real host would answer; nothing goes further than there. */
function findInSandbox(url, sandbox) {
  if (url.startsWith(sandbox)) return url;
  const [name, {apiURL} = {}] =
    Object.entries(environments).find(([, environment]) => url.startsWith(environment.apiURL)) ?? [];
  return name && `${sandbox}/${name}${url.slice(apiURL.length)}`;
}

/**
 * A client that has just been opened. `deviceState` is what it finds on the phone and leaves there, `options` what the test
 * wants of the phone, `recordSystemEvent` and `reportError` hear what happens.
 */
function startClient({platform, model, sandbox, deviceState, options, recordSystemEvent, reportError}) {
  const {world, context, load} = createWorld();
  const timers = new Set();
  const requests = new Set();
  const started = performance.now();
  let isOver = false;
  const nodeApi = {
    createWorld,
    createLayout,
    now: () => performance.now() - started,
    setTimer(task, delay) {
      if (isOver) return undefined;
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
    send(request, listener) {
      const url = findInSandbox(request.url, sandbox);
      const sent = send({...request, url, isOnline: request.isOnline && Boolean(url)}, listener);
      if (sent) requests.add(sent.on('close', () => requests.delete(sent)));
      return sent;
    },
    abort: request => request?.destroy(),
    /** What was sent may have arrived, but no answer comes back. */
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
    nativeCapabilities: nativeCapabilities(platform),
    models: Object.fromEntries(modules),
    nodeApi,
    deviceState,
    options,
    recordSystemEvent,
    reportError,
    log: message => process.env.LOG && console.log(message),
  });
  const bundle = bundleOf(platform);
  phone.run(() => scriptOf(bundle).runInContext(context));

  return {
    player: phone.player,
    /** What the screen looks like, as a page for a browser, and what looks wrong on it. */
    look() {
      phone.updateLayout();
      return {page: renderHtml(phone), faults: findLayoutProblems(phone), screen: phone.screen};
    },
    /** Shows the first screen; until then the client is only loaded. */
    showFirstScreen: phone.showFirstScreen,
    /** What a module of the client exports under this name, for what no screen leads to yet. */
    take(name) {
      const source = textOf(bundle);
      const place = source.search(new RegExp(`exports\\.${name} = (?!undefined|exports)`));
      const [, id] = /\n\},(\d+),\[/.exec(source.slice(place)) ?? [];
      if (place < 0 || !id) throw new Error(`No module of the client exports ${name}`);
      return world.__r(Number(id))[name];
    },
    /** The phone's system ends the client, which learns nothing of it. */
    end() {
      isOver = true;
      timers.forEach(clearTimeout);
      nodeApi.breakConnections();
    },
  };
}

module.exports = {startClient};
