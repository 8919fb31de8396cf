/**
 * Simulates react-native-worklets and react-native-reanimated. Animations run in the UI runtime, a second JavaScript
 * engine that shares no objects with the app's runtime. Functions marked as worklets are copied there together with the
 * values that they use. Browsers have only one runtime, so mistakes in worklets only show up on phones.
 */
module.exports = phone => {
  // The two globals also tell the runtimes apart: deserializers compare against them, and memoized
  // values are stored under them. Build an object for a runtime with that global's own
  // constructors, such as `runtime.Array`, or `instanceof` checks there will fail.
  const appRuntime = globalThis;
  const uiRealm = phone.nodeApi.createRealm();
  const uiRuntime = uiRealm.globalObject;

  // ── Serialized values ─────────────────────────────────────────────────────────────────────────────────────────
  /**
   * The values that the runtimes can exchange, by reference. `deserialize(runtime)` creates the value in a runtime.
   * Synchronizables also have a `state`, which the runtimes share.
   */
  const serializedValues = new WeakMap();
  // The reference is only an empty marker. Its content is looked up by identity in
  // `serializedValues`, so a spread or cloned reference can no longer be deserialized.
  function createReference(runtime, deserialize, details) {
    const reference = new runtime.Object();
    serializedValues.set(reference, {deserialize, ...details});
    reference.__serializableRef = true;
    return reference;
  }
  // Accepts `undefined` without a reference, which lets a worklet return nothing. Any other value
  // that isn't registered throws, including a plain 5 or `null`.
  function getSerialized(reference, name = 'A value') {
    if (reference === undefined) return {deserialize: () => undefined};
    // True for functions as well as objects. Functions matter because remote functions are
    // registered as references too.
    const isObject = Object(reference) === reference;
    const serialized = isObject && serializedValues.get(reference);
    if (!serialized) throw new Error(`[Worklets] ${name} can't be copied to the other runtime`);
    return serialized;
  }

  // The values must already be references. For {a: reference, b: 5} this throws an error that
  // names `b`. The lookup happens when the object is serialized, so assigning other values to its
  // properties later doesn't change the copies.
  function getSerializedProperties(object) {
    const properties = [];
    for (const name in object) properties.push([name, getSerialized(object[name], name)]);
    return properties;
  }
  // Builds a new object on each call. Callers that need a single copy per runtime have to wrap it
  // in `memoizeByRuntime`.
  function deserializeObject(runtime, properties) {
    const object = new runtime.Object();
    for (const [name, serialized] of properties) object[name] = serialized.deserialize(runtime);
    return object;
  }
  const deserializeArray = (runtime, items) => runtime.Array.from(items, item => item.deserialize(runtime));
  // Checks with `has` instead of testing the value, so a result of `undefined` is cached as well.
  // If `createValue` throws, nothing is stored and the next call tries again.
  function memoizeByRuntime(createValue) {
    const values = new Map();
    return runtime => {
      if (!values.has(runtime)) values.set(runtime, createValue(runtime));
      return values.get(runtime);
    };
  }

  // ── Calls between the runtimes ────────────────────────────────────────────────────────────────────────────────
  /** Runs a task for the UI runtime. An error in the task crashes the app. */
  const scheduleUITask = (task, delay) =>
    phone.later(() => {
      try {
        task();
      } catch (error) {
        phone.crash(error);
      }
    }, delay);
  // An invalid function reference throws here, in the caller. The function and its arguments are
  // only deserialized when the scheduled call runs.
  function scheduleAppCall(functionReference, getArguments = () => []) {
    const {deserialize} = getSerialized(functionReference);
    phone.later(() => deserialize(appRuntime)(...getArguments()));
  }
  /** Runs a worklet immediately, and returns its result for the runtime that called it. */
  function runWorklet(workletReference, callingRuntime) {
    // The worklet has to return a reference or `undefined`, because its result goes through
    // `getSerialized` before it is recreated for the caller.
    const worklet = getSerialized(workletReference).deserialize(uiRuntime);
    return getSerialized(worklet()).deserialize(callingRuntime);
  }

  /** Creates the native module of react-native-worklets for one of the runtimes. */
  function createModuleProxy(ownRuntime) {
    // Both runtimes get the very same value. That makes no difference for primitives, while host
    // objects and array buffers stay one shared instance.
    const serializeAsIs = value => createReference(ownRuntime, () => value);
    /** With `shouldRetainRemote`, the value is created only once in the other runtime. */
    function serialize(deserialize, shouldRetainRemote) {
      if (!shouldRetainRemote) return createReference(ownRuntime, deserialize);
      const deserializeOnce = memoizeByRuntime(deserialize);
      // Only the other runtime uses the cache. Reading the reference back in the runtime that
      // created it makes a new copy each time.
      return createReference(ownRuntime, runtime =>
        runtime === ownRuntime ? deserialize(runtime) : deserializeOnce(runtime),
      );
    }
    const moduleProxy = {
      // Only prepares `start`, which `startUIRuntime` calls later. This must therefore run on the
      // app's module before `phone.worklets.start`, or there is no `start` to call. With six
      // arguments, the unpackers are those at indexes 0 and 3.
      loadUnpackers(...args) {
        // Each unpacker is passed as its code, location, and source map.
        const unpackers = args.filter((_, index) => index % 3 === 0);
        // The parentheses turn the source of a function into an expression, which is then called
        // at once inside the UI realm.
        moduleProxy.start = () => unpackers.forEach(code => uiRealm.evaluate(`(${code})()`));
      },
      createSerializableString: serializeAsIs,
      createSerializableNumber: serializeAsIs,
      createSerializableBoolean: serializeAsIs,
      createSerializableBigInt: serializeAsIs,
      createSerializableHostObject: serializeAsIs,
      createSerializableArrayBuffer: serializeAsIs,
      createSerializableNull: () => serializeAsIs(null),
      createSerializableUndefined: () => serializeAsIs(undefined),
      createSerializableArray(values, shouldRetainRemote) {
        // Looks up the items now, so changes to the `values` array after this call don't reach the
        // copies.
        const items = Array.from(values, item => getSerialized(item));
        return serialize(runtime => deserializeArray(runtime, items), shouldRetainRemote);
      },
      /** If the object is a reference to a view, its copy refers to the same view. */
      createSerializableObject(object, shouldRetainRemote, nativeStateSource) {
        const properties = getSerializedProperties(object);
        // The node of `nativeStateSource` comes first. If there is no source, or it has no node,
        // the object's own node is used.
        const node = phone.nodes.get(nativeStateSource ?? object) ?? phone.nodes.get(object);
        function deserialize(runtime) {
          const copy = deserializeObject(runtime, properties);
          // Registers each copy separately, since nodes are found by the identity of the object.
          // `_updateProps` relies on this to get from a wrapper to its view.
          if (node) phone.nodes.set(copy, node);
          return copy;
        }
        return serialize(deserialize, shouldRetainRemote);
      },
      // The properties are copied, but the prototype is the object that was passed in, so both
      // runtimes share its methods.
      createSerializableTurboModuleLike(object, prototype) {
        const properties = getSerializedProperties(object);
        return serialize(runtime => Object.setPrototypeOf(deserializeObject(runtime, properties), prototype));
      },
      // The unpacker is looked up on the target runtime during deserialization, not here. A
      // worklet can thus be serialized before the UI runtime has started.
      createSerializableWorklet(object, shouldPersistRemote) {
        const properties = getSerializedProperties(object);
        return serialize(
          runtime => runtime.__valueUnpacker(deserializeObject(runtime, properties), 'Worklet'),
          shouldPersistRemote,
        );
      },
      // Memoized for both runtimes, unlike `shouldRetainRemote`, which caches only in the other
      // one. Each runtime thus keeps a single handle however often the reference is deserialized.
      createSerializableInitializer(object) {
        const properties = getSerializedProperties(object);
        return serialize(
          memoizeByRuntime(runtime =>
            runtime.__valueUnpacker(deserializeObject(runtime, properties), 'Handle'),
          ),
        );
      },
      // Keys and values are parallel arrays that are paired by index: keys [a, b] and values [1,
      // 2] become the entries [a, 1] and [b, 2].
      createSerializableMap(keys, values) {
        const entries = Array.from(keys, (key, index) => [getSerialized(key), getSerialized(values[index])]);
        return serialize(runtime => new runtime.Map(entries.map(entry => deserializeArray(runtime, entry))));
      },
      createSerializableSet(values) {
        const items = Array.from(values, value => getSerialized(value));
        return serialize(runtime => new runtime.Set(deserializeArray(runtime, items)));
      },
      // Overwrites the stack even when none is passed. Otherwise the copy would carry a stack that
      // points to this deserializer.
      createSerializableError: (name, message, stack = '') =>
        serialize(runtime => Object.assign(new runtime.Error(message), {name, stack})),
      createSerializableRegExp: (pattern, flags) => serialize(runtime => new runtime.RegExp(pattern, flags)),
      // `typeName` selects the constructor in the target runtime, such as `Uint8Array`. The view
      // is new but the buffer isn't copied, so bytes written through one view appear in the other.
      createSerializableArrayBufferView: (typeName, buffer, byteOffset, length) =>
        serialize(runtime => new runtime[typeName](buffer, byteOffset, length)),
      /**
       * Functions that aren't worklets stay in their runtime. The other runtime gets an object for scheduling calls.
       */
      createSerializableNonWorkletFunction(fun, name = fun.name) {
        function deserialize(runtime) {
          if (runtime === ownRuntime) return fun;
          const remoteFunction = runtime.__remoteFunctionUnpacker(name || undefined);
          // Lets the remote function travel back. When a worklet hands it to `scheduleOnRN`, this
          // entry leads to `deserialize(appRuntime)`, which returns the original `fun`.
          serializedValues.set(remoteFunction, {deserialize});
          return remoteFunction;
        }
        return createReference(ownRuntime, deserialize);
      },
      createSynchronizable(value) {
        // One `state` object is shared by every reference to this synchronizable. Setting it
        // replaces `state.value`, so a value set in one runtime is what the other reads next.
        const state = {value: getSerialized(value)};
        // Refers to itself, so a reference that was created in one runtime can be passed on again
        // and still share the state.
        const deserialize = runtime =>
          runtime.__synchronizableUnpacker(createReference(runtime, deserialize, {state}));
        return createReference(ownRuntime, deserialize, {state});
      },
      // The stored value is deserialized at each read, for the runtime that this module belongs
      // to.
      synchronizableGetDirty: reference => getSerialized(reference).state.value.deserialize(ownRuntime),
      synchronizableGetBlocking: reference => getSerialized(reference).state.value.deserialize(ownRuntime),
      synchronizableSetBlocking(reference, value) {
        getSerialized(reference).state.value = getSerialized(value);
      },
      // There is nothing to lock: both runtimes run on the same JavaScript thread, so a task can't
      // be interrupted between reading and setting.
      synchronizableLock() {},
      synchronizableUnlock() {},
      // The UI runtime is the host whatever `hostRuntimeId` says; the ID is only passed on to the
      // guest's unpacker. The host's value is memoized, so all guests refer to the same one.
      createShareable(hostRuntimeId, initial, initSynchronously, decorateHost, decorateGuest) {
        const initialValue = getSerialized(initial);
        const hostDecorator = getSerialized(decorateHost);
        const guestDecorator = getSerialized(decorateGuest);
        const deserializeForHost = memoizeByRuntime(runtime =>
          runtime.__shareableHostUnpacker(
            initialValue.deserialize(runtime),
            hostDecorator.deserialize(runtime),
          ),
        );
        function deserialize(runtime) {
          if (runtime === uiRuntime) return deserializeForHost(runtime);
          // The guest's reference uses the same `deserialize`, so passing it to the UI runtime
          // leads back to the host's value instead of a copy.
          const reference = createReference(runtime, deserialize);
          const decorate = guestDecorator.deserialize(runtime);
          return runtime.__shareableGuestUnpacker(hostRuntimeId, reference, decorate);
        }
        // Creates the host's value now instead of at its first use. Later calls get this value
        // from the cache.
        if (initSynchronously) deserializeForHost(uiRuntime);
        return createReference(ownRuntime, deserialize);
      },
      createCustomSerializable(data, typeId) {
        const packedData = getSerialized(data);
        return serialize(runtime =>
          runtime.__customSerializableUnpacker(packedData.deserialize(runtime), typeId),
        );
      },
      // The three functions are deserialized at once for the UI runtime. They are stored under
      // `typeId`, and registering the same ID again replaces them.
      registerCustomSerializable(determineReference, packReference, unpackReference, typeId) {
        const [determine, pack, unpack] = [determineReference, packReference, unpackReference].map(
          reference => getSerialized(reference).deserialize(uiRuntime),
        );
        uiRuntime.__customSerializationRegistry ??= new uiRuntime.Array();
        uiRuntime.__customSerializationRegistry[typeId] = {determine, pack, unpack};
      },
      scheduleOnRN(fun, args) {
        // Functions of the app's runtime reach worklets as remote functions. Checking this first
        // lets the error name the function, and throws it in the worklet that made the call.
        if (!fun.__remoteFunction) {
          const name = fun.name || 'A function';
          throw new Error(
            `[Worklets] ${name} was created in the UI runtime, so the app's runtime can't call it`,
          );
        }
        // `args` is one reference to the whole list. It is checked now but deserialized when the
        // call runs; without it, the function gets no arguments.
        const serializedArgs = args && getSerialized(args);
        scheduleAppCall(fun, () => serializedArgs?.deserialize(appRuntime) ?? []);
      },
      // All the worklets run in order within one task, followed by the microtasks once. If a
      // worklet throws, the ones after it don't run and the app crashes.
      scheduleOnUI(worklets) {
        const serializedWorklets = getSerialized(worklets);
        scheduleUITask(() => {
          for (const worklet of serializedWorklets.deserialize(uiRuntime)) worklet();
          uiRuntime.__callMicrotasks?.();
        });
      },
      runOnUISync: worklet => runWorklet(worklet, ownRuntime),
      // The UI runtime stands in for any other runtime, so the given runtime or ID is ignored here
      // and in the functions below.
      runOnRuntimeSync: (runtime, worklet) => runWorklet(worklet, ownRuntime),
      runOnRuntimeSyncWithId: (id, worklet) => runWorklet(worklet, ownRuntime),
      scheduleOnRuntimeWithId(id, worklet) {
        const {deserialize} = getSerialized(worklet);
        scheduleUITask(() => deserialize(uiRuntime)());
      },
      handlePromise(settle, value) {
        const {deserialize} = getSerialized(value);
        // A remote `settle` belongs to a promise in the app's runtime, so the value is
        // deserialized for that runtime and the call is scheduled. Otherwise the promise is
        // settled immediately.
        if (settle.__remoteFunction) scheduleAppCall(settle, () => [deserialize(appRuntime)]);
        else settle(deserialize(ownRuntime));
      },
      reportFatalErrorOnJS: (message, stack) => phone.crash(`${message}\n${stack}`),
      getStaticFeatureFlag: name => name === 'ENABLE_CROSS_RUNTIME_STACK_TRACES',
      setDynamicFeatureFlag() {},
      getUIRuntimeHolder: () => new ownRuntime.Object(),
      getUISchedulerHolder: () => new ownRuntime.Object(),
    };
    return moduleProxy;
  }

  // ── react-native-worklets ─────────────────────────────────────────────────────────────────────────────────────
  const appModuleProxy = createModuleProxy(appRuntime);
  // Gives the UI runtime its own module, whose references and results are created with the UI
  // runtime's constructors.
  function startUIRuntime() {
    const uiModuleProxy = createModuleProxy(uiRuntime);
    for (const type of [
      'HostObject',
      'String',
      'Number',
      'Boolean',
      'BigInt',
      'Undefined',
      'Null',
      'Array',
      'Object',
      'Initializer',
      'Worklet',
    ]) {
      // For example, `String` becomes the global `_createSerializableString`. The functions can be
      // detached from the module because they don't use `this`.
      uiRuntime[`_createSerializable${type}`] = uiModuleProxy[`createSerializable${type}`];
    }
    Object.assign(uiRuntime, {
      global: uiRuntime,
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      _WORKLET: true,
      __DEV__: false,
      __workletsModuleProxy: uiModuleProxy,
      _createSerializableSynchronizable: value => value,
      _log: phone.log,
      _toString: String,
      _beginSection() {},
      _endSection() {},
      _scheduleOnRuntime() {},
      performance: {now: phone.now},
      // Only the ID of a timeout gets here. The UI runtime keeps the callback and finds it by that
      // ID.
      _scheduleTimeoutCallback: (delay, id) =>
        scheduleUITask(() => uiRuntime.__runTimeoutCallback(id), delay),
      // Simulates about 60 frames per second. The callback gets the time at which the frame runs,
      // not the time of the request.
      __nativeRequestAnimationFrame: callback =>
        scheduleUITask(() => phone.runInForeground(() => callback(phone.now())), 16),
    });
    // Must come last, so that the unpackers find the globals above. It uses the app's module
    // because that is where `loadUnpackers` stored `start`.
    appModuleProxy.start();
    return true;
  }

  phone.worklets = {
    installTurboModule() {
      Object.assign(appRuntime, {
        __RUNTIME_KIND: 1,
        __RUNTIME_NAME: 'RN',
        _WORKLET: false,
        __workletsModuleProxy: appModuleProxy,
      });
      return true;
    },
    start: startUIRuntime,
    toggleSlowAnimationsOnUIRuntime: () => false,
  };

  // ── react-native-reanimated ───────────────────────────────────────────────────────────────────────────────────
  const eventListeners = new Map();
  let lastListenerId = 0;
  /** Passes a view's event to the worklets that handle it, such as scroll and gesture handlers. */
  phone.emitAnimationEvent = (tag, event, details) => {
    // Turns `topScroll` into `onScroll`, the form that is compared with the listeners' event
    // names.
    const eventName = event.replace(/^top/, 'on');
    for (const listener of eventListeners.values()) {
      if (listener.eventName !== eventName || listener.tag !== tag) continue;
      // The task holds on to the listener, so an event that was already emitted is still handled
      // if the listener is unregistered before the task runs.
      scheduleUITask(() => {
        const nativeEvent = Object.assign(new uiRuntime.Object(), details, {eventName});
        listener.handleEvent(phone.now(), nativeEvent);
        uiRuntime.__callMicrotasks?.();
      });
    }
  };

  /**
   * The props that animations have changed, by the view's tag: {props, time}. React doesn't know about these changes,
   * so they override the props of each tree that React renders.
   */
  const animatedProps = new Map();
  // Gives `undefined` for a view without animated props, which `_updateProps` can spread like an
  // empty object.
  phone.getAnimatedProps = tag => animatedProps.get(tag)?.props;

  const doNothing = () => {};
  phone.reanimated = {
    installTurboModule() {
      Object.assign(uiRuntime, {
        _updateProps(operations) {
          for (const {shadowNodeWrapper, updates} of operations) {
            // Goes from the wrapper to its node, and by the node's tag to the node that is mounted
            // now. A view that has been unmounted meanwhile is skipped.
            const node = phone.mountedNodes.get(phone.nodes.get(shadowNodeWrapper)?.tag);
            if (!node) continue;
            // Adds to earlier updates: {opacity: 0.5} followed by {width: 10} keeps both. The new
            // time applies to all of the view's props, so none of them settle while one is still
            // changing.
            node.animated = {...phone.getAnimatedProps(node.tag), ...updates};
            animatedProps.set(node.tag, {props: node.animated, time: phone.now()});
          }
          phone.invalidateLayout();
        },
        _measure(reference) {
          const bounds = phone.uiManager.measureInstance(reference);
          return Object.assign(new uiRuntime.Object(), bounds, {pageX: bounds.x, pageY: bounds.y});
        },
        _dispatchCommand: (reference, name, args) => phone.uiManager.dispatchCommand(reference, name, args),
        _getAnimationTimestamp: phone.now,
        _notifyAboutProgress: doNothing,
        _notifyAboutEnd: doNothing,
        _setGestureState: doNothing,
        _obtainProp: () => '',
        _maybeFlushUIUpdatesQueue: doNothing,
      });
      appRuntime._REANIMATED_IS_REDUCED_MOTION = false;
      const moduleProxy = {
        registerEventHandler(worklet, eventName, tag) {
          const handleEvent = getSerialized(worklet).deserialize(uiRuntime);
          eventListeners.set(++lastListenerId, {handleEvent, eventName, tag});
          return lastListenerId;
        },
        unregisterEventHandler(id) {
          eventListeners.delete(id);
        },
        registerSensor: () => -1,
        getStaticFeatureFlag: name => phone.animationFlags[name],
        subscribeForKeyboardEvents: () => 1,
        /**
         * Returns the props that haven't changed for a second so that React can adopt them. They're deleted after
         * another second, even if React hasn't adopted them.
         */
        getSettledUpdates() {
          const now = phone.now();
          // If `now` is 10000, props from 7500 are deleted, those from 8500 are returned, and
          // those from 9500 are still too recent. Deletion only happens during these calls.
          for (const [tag, {time}] of animatedProps) if (time < now - 2000) animatedProps.delete(tag);
          // The JSON round trip rebuilds the props with the app runtime's own objects and arrays,
          // and drops values that are `undefined`.
          return [...animatedProps]
            .filter(([, {time}]) => time < now - 1000)
            .map(([viewTag, {props}]) => ({viewTag, styleProps: JSON.parse(JSON.stringify(props))}));
        },
      };
      // Sensors and CSS animations aren't simulated.
      appRuntime.__reanimatedModuleProxy = new Proxy(moduleProxy, {
        // Names that the module lacks give a function that does nothing, so calling them returns
        // `undefined` instead of throwing.
        get: (target, name) => target[name] ?? doNothing,
      });
      return true;
    },
  };
};
