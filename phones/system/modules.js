/**
 * Hands the client its native modules, as `phones/modules` models them. A phone has only what the native sources of the
 * installed packages offer, so the rest is missing here too. What they offer and nobody has modelled is a fault.
 */
module.exports = phone => {
  class EventEmitter {
    #listeners = new Map();
    addListener(name, listener) {
      const listeners = this.#listeners.get(name) ?? new Set();
      this.#listeners.set(name, listeners.add(listener));
      return {remove: () => this.removeListener(name, listener)};
    }
    removeListener(name, listener) {
      this.#listeners.get(name)?.delete(listener);
    }
    removeAllListeners(name) {
      this.#listeners.delete(name);
    }
    listenerCount(name) {
      return this.#listeners.get(name)?.size ?? 0;
    }
    emit(name, ...args) {
      const listeners = [...(this.#listeners.get(name) ?? [])];
      for (const listener of listeners) listener.apply(this, args);
    }
  }
  class SharedObject extends EventEmitter {
    release() {}
  }
  phone.SharedObject = SharedObject;

  const {nativeCapabilities} = phone;
  const {'react-native': reactNative, ...packages} = phone.models;
  const ownModules = reactNative(phone).modules;
  const models = Object.values(packages).map(model => model(phone));
  const moduleModels = Object.assign({}, ownModules, ...models.map(({modules}) => modules));
  phone.viewModels = Object.assign({}, phone.fields, phone.scrollViews, ...models.map(({views}) => views));

  const ofReactNative = /^(RCT|Android)|^(Root|UnimplementedNativeView|DebuggingOverlay|TraceUpdateOverlay)$/;
  const ofExpo = /^ViewManagerAdapter_(.+)$/;
  phone.hasView = name =>
    ofReactNative.test(name) ||
    nativeCapabilities.views.includes(name) ||
    Boolean(nativeCapabilities.expoModules[ofExpo.exec(name)?.[1].split('_')[0]]?.hasView);

  const missing = name => {
    const text = `${name} is offered by its package, but has no model in phones/modules`;
    phone.reportError(text);
    return new Error(text);
  };

  // ── React Native's modules ────────────────────────────────────────────────────────────────────────────────────
  const known = ['then', 'toJSON', '$$typeof', 'REANIMATED_MAGIC_KEY'];
  const makeModule = name => {
    const model = moduleModels[name];
    if (!ownModules[name] && !nativeCapabilities.modules.includes(name)) return null;
    if (!model) {
      missing(name);
      return null;
    }
    return new Proxy(model, {
      get(target, member) {
        if (typeof member === 'string' && !(member in target) && !known.includes(member)) {
          missing(`${name}.${member}`);
        }
        return target[member];
      },
    });
  };

  // ── Expo's modules ────────────────────────────────────────────────────────────────────────────────────────────
  const makeExpoModule = name => {
    const offer = nativeCapabilities.expoModules[name];
    if (!offer) return undefined;
    const model = moduleModels[name] ?? {};
    const module = Object.assign(new EventEmitter(), {
      __expo_module_name__: name,
      ViewPrototypes: offer.hasView ? {[name]: {}} : {},
    });
    phone.expoEvents.set(name, module);
    for (const [member, value] of Object.entries(model)) {
      if (typeof value !== 'function') module[member] = value;
    }
    for (const member of offer.functions) {
      module[member] = (...args) => {
        if (!model[member]) throw missing(`${name}.${member}`);
        return model[member](...args);
      };
    }
    for (const member of offer.asyncFunctions) {
      module[member] = async (...args) => {
        if (!model[member]) throw missing(`${name}.${member}`);
        return model[member](...args);
      };
    }
    for (const member of Object.keys(offer.classes)) {
      module[member] =
        model[member] ??
        class extends SharedObject {
          constructor() {
            super();
            throw missing(`${name}.${member}`);
          }
        };
    }
    return module;
  };
  phone.expoEvents = new Map();

  const remembering = make => {
    const made = new Map();
    return name => {
      if (typeof name !== 'string' || name === '__esModule') return undefined;
      if (!made.has(name)) made.set(name, make(name));
      return made.get(name);
    };
  };
  const getModule = remembering(makeModule);
  const getExpoModule = remembering(makeExpoModule);

  globalThis.nativeModuleProxy = new Proxy({}, {get: (_, name) => getModule(name), has: () => true});
  globalThis.expo = {
    EventEmitter,
    NativeModule: EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    modules: new Proxy(
      {},
      {
        get: (_, name) => getExpoModule(name),
        has: (_, name) => name in nativeCapabilities.expoModules,
        ownKeys: () => Object.keys(nativeCapabilities.expoModules),
      },
    ),
    uuidv4: () => phone.nodeApi.uuid(),
    uuidv5: () => phone.nodeApi.uuid(),
    getViewConfig(name) {
      const {hasView, props, events} = nativeCapabilities.expoModules[name] ?? {};
      if (!hasView) return null;
      return {
        validAttributes: Object.fromEntries(props.map(prop => [prop, true])),
        directEventTypes: Object.fromEntries(
          events.map(event => [`top${event.slice(2)}`, {registrationName: event}]),
        ),
      };
    },
    reloadAppAsync: async () => phone.recordSystemEvent('starts anew'),
    expoModulesCoreVersion: {version: '57.0.0', major: 57, minor: 0, patch: 0},
    cacheDir: 'file:///cache/',
    documentsDir: 'file:///documents/',
    installOnUIRuntime() {},
  };
};
