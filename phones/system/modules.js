/**
 * Provides the native modules that `phones/modules` simulates. The app can only use modules, functions, and views that
 * exist in the native sources of the installed packages. Reports an error if the app uses one that isn't simulated.
 */
module.exports = phone => {
  // Keeps one Set of listeners per event name, so adding the same function twice registers it
  // once, and the first `remove()` then ends both registrations. Expo's modules below are
  // instances of this class, so their listeners and `emit` share this state.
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
      // Iterates over a copy, so a listener can add or remove others without changing this round.
      // One that is removed during the round still runs.
      const listeners = [...(this.#listeners.get(name) ?? [])];
      for (const listener of listeners) listener.apply(this, args);
    }
  }
  class SharedObject extends EventEmitter {
    release() {}
  }
  phone.SharedObject = SharedObject;

  const {nativeCapabilities} = phone;
  const {'react-native': createReactNative, ...packageCreators} = phone.models;
  const reactNativeModules = createReactNative(phone).modules;
  const packages = Object.values(packageCreators).map(createPackage => createPackage(phone));
  // Later sources win: if a package and React Native both define a module name, the package's
  // object is used.
  const simulatedModules = Object.assign({}, reactNativeModules, ...packages.map(({modules}) => modules));

  /**
   * Functions that run when a native view appears, disappears, or receives a command, by the view's name. For example,
   * `RCTScrollView.scrollTo(node, emit, x, y)` runs the `scrollTo` command.
   */
  phone.viewHandlers = Object.assign(
    {},
    phone.fields,
    phone.scrollViews,
    ...packages.map(({views}) => views),
  );

  const reactNativeView =
    /^(RCT|Android)|^(Root|UnimplementedNativeView|DebuggingOverlay|TraceUpdateOverlay)$/;
  const expoView = /^ViewManagerAdapter_(.+)$/;
  phone.hasView = name => {
    if (reactNativeView.test(name) || nativeCapabilities.views.includes(name)) return true;
    // Only the part before the first underscore is looked up: `ViewManagerAdapter_ExpoImage_Thumb`
    // gives `ExpoImage`. A name that doesn't match gives undefined, which ends in false.
    const expoModuleName = expoView.exec(name)?.[1].split('_')[0];
    return Boolean(nativeCapabilities.expoModules[expoModuleName]?.hasView);
  };

  // Returns the error instead of throwing it, so that each caller decides: `createModule` drops it
  // and returns null, while the members of Expo's modules throw it.
  function reportNotSimulated(name) {
    const message = `${name} exists in its package but isn't simulated in phones/modules`;
    phone.reportError(message);
    return new Error(message);
  }

  // ── React Native's modules ────────────────────────────────────────────────────────────────────────────────────
  /** Properties that JavaScript, React, and Reanimated look up on any object. Modules may lack them. */
  const ignoredProperties = ['then', 'toJSON', '$$typeof', 'REANIMATED_MAGIC_KEY'];
  // A name that neither React Native's simulation nor the native capabilities contain gives null
  // without a report, so a simulated package module must also be listed in
  // `nativeCapabilities.modules`.
  function createModule(name) {
    if (!reactNativeModules[name] && !nativeCapabilities.modules.includes(name)) return null;
    const simulatedModule = simulatedModules[name];
    if (!simulatedModule) {
      reportNotSimulated(name);
      return null;
    }
    return new Proxy(simulatedModule, {
      get(target, property) {
        // `in` also finds inherited properties such as `toString`, and symbols are skipped. An
        // unknown property is reported but still reads as undefined.
        const isUnknown = typeof property === 'string' && !(property in target);
        if (isUnknown && !ignoredProperties.includes(property)) reportNotSimulated(`${name}.${property}`);
        return target[property];
      },
    });
  }

  // ── Expo's modules ────────────────────────────────────────────────────────────────────────────────────────────
  /** Expo's modules by name, for sending events: `phone.expoEvents.get('ExpoLocation').emit(…)`. */
  phone.expoEvents = new Map();
  function createExpoModule(name) {
    const capabilities = nativeCapabilities.expoModules[name];
    if (!capabilities) return undefined;
    // Without a simulation, the module is still built from its capabilities, so errors are
    // reported when a member is used, not when the module is loaded.
    const simulatedModule = simulatedModules[name] ?? {};
    const module = Object.assign(new EventEmitter(), {
      __expo_module_name__: name,
      ViewPrototypes: capabilities.hasView ? {[name]: {}} : {},
    });
    // The entry exists only after the app has first accessed the module.
    phone.expoEvents.set(name, module);
    // Copies plain values once, at creation. Functions are skipped because the loops below expose
    // only those that the capabilities list.
    for (const [property, value] of Object.entries(simulatedModule)) {
      if (typeof value !== 'function') module[property] = value;
    }
    for (const functionName of capabilities.functions) {
      module[functionName] = (...args) => {
        // The lookup happens on each call, so merely reading a function that isn't simulated
        // reports nothing.
        if (!simulatedModule[functionName]) throw reportNotSimulated(`${name}.${functionName}`);
        return simulatedModule[functionName](...args);
      };
    }
    for (const functionName of capabilities.asyncFunctions) {
      // Being `async`, this wrapper turns the thrown error into a rejected promise.
      module[functionName] = async (...args) => {
        if (!simulatedModule[functionName]) throw reportNotSimulated(`${name}.${functionName}`);
        return simulatedModule[functionName](...args);
      };
    }
    // The fallback class can be read and extended, but constructing it reports the error.
    for (const className of Object.keys(capabilities.classes)) {
      module[className] =
        simulatedModule[className] ??
        class extends SharedObject {
          constructor() {
            super();
            throw reportNotSimulated(`${name}.${className}`);
          }
        };
    }
    return module;
  }

  // Caches null and undefined results too, hence `has` instead of a check of the value. A missing
  // module is therefore reported once, and repeated lookups return the same object, which keeps
  // its listeners.
  function memoizeByName(createValue) {
    const values = new Map();
    return name => {
      if (typeof name !== 'string' || name === '__esModule') return undefined;
      if (!values.has(name)) values.set(name, createValue(name));
      return values.get(name);
    };
  }
  const getModule = memoizeByName(createModule);
  const getExpoModule = memoizeByName(createExpoModule);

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
    // Maps each event to its native name by replacing the first two characters: `onLoad` becomes
    // `topLoad`, with `onLoad` as the registration name. Unknown modules and modules without a
    // view give null.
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
    reloadAppAsync: async () => phone.recordSystemEvent('reloads the app'),
    expoModulesCoreVersion: {version: '57.0.0', major: 57, minor: 0, patch: 0},
    cacheDir: 'file:///cache/',
    documentsDir: 'file:///documents/',
    installOnUIRuntime() {},
  };
};
