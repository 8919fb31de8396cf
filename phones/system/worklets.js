/**
 * Animations run in a JavaScript world of their own, which shares nothing with the client's: functions marked as worklets
 * are taken there with the values that they use, and a mistake there ends the client on phones only. This is the way
 * between the two, as react-native-worklets expects it, and what react-native-reanimated adds to it.
 */
module.exports = phone => {
  const client = globalThis;
  const engine = phone.nodeApi.createWorld();
  const animations = engine.world;

  /** What either world may hold of a value: `make` makes it anew for the world that asks. */
  const carried = new WeakMap();
  const carry = (world, make, more) => {
    const reference = new world.Object();
    carried.set(reference, {make, ...more});
    reference.__serializableRef = true;
    return reference;
  };
  const always = value => ({make: () => value});
  function carriedBy(reference, name = 'a value') {
    if (reference === undefined) return always(undefined);
    const found = Object(reference) === reference && carried.get(reference);
    if (!found) throw new Error(`[Worklets] ${name} can't be taken to the other thread`);
    return found;
  }

  const membersOf = object => {
    const members = [];
    for (const name in object) members.push([name, carriedBy(object[name], name)]);
    return members;
  };
  const build = (world, members) => {
    const object = new world.Object();
    for (const [name, member] of members) object[name] = member.make(world);
    return object;
  };
  const listOf = (world, items) => world.Array.from(items, item => item.make(world));
  const once = make => {
    const made = new Map();
    return world => {
      if (!made.has(world)) made.set(world, make(world));
      return made.get(world);
    };
  };

  const onAnimations = (task, delay) =>
    phone.later(() => {
      try {
        task();
      } catch (error) {
        phone.crash(error);
      }
    }, delay);
  const onClient = (reference, argumentsOf = () => []) => {
    const {make} = carriedBy(reference);
    phone.later(() => make(client)(...argumentsOf()));
  };
  const runNow = (worklet, home) => carriedBy(carriedBy(worklet).make(animations)()).make(home);

  function makeProxy(home) {
    const plain = value => carry(home, () => value);
    const carrier = (make, isKept) => {
      const kept = once(make);
      return carry(home, isKept ? world => (world === home ? make(world) : kept(world)) : make);
    };
    const proxy = {
      loadUnpackers(...parts) {
        // Each comes as its code, its place and its source map.
        proxy.start = () =>
          parts.filter((part, index) => index % 3 === 0).forEach(code => engine.evaluate(`(${code})()`));
      },
      createSerializableString: plain,
      createSerializableNumber: plain,
      createSerializableBoolean: plain,
      createSerializableBigInt: plain,
      createSerializableHostObject: plain,
      createSerializableArrayBuffer: plain,
      createSerializableNull: () => plain(null),
      createSerializableUndefined: () => plain(undefined),
      createSerializableArray(values, isKept) {
        const items = Array.from(values, item => carriedBy(item));
        return carrier(world => listOf(world, items), isKept);
      },
      /** A view's node, which only the phone knows, comes along. */
      createSerializableObject(object, isKept, source) {
        const members = membersOf(object);
        const node = phone.nodes.get(source ?? object) ?? phone.nodes.get(object);
        const make = world => {
          const made = build(world, members);
          if (node) phone.nodes.set(made, node);
          return made;
        };
        return carrier(make, isKept);
      },
      createSerializableTurboModuleLike(object, prototype) {
        const members = membersOf(object);
        return carrier(world => Object.setPrototypeOf(build(world, members), prototype));
      },
      createSerializableWorklet(object, isKept) {
        const members = membersOf(object);
        return carrier(world => world.__valueUnpacker(build(world, members), 'Worklet'), isKept);
      },
      createSerializableInitializer(object) {
        const members = membersOf(object);
        return carrier(once(world => world.__valueUnpacker(build(world, members), 'Handle')));
      },
      createSerializableMap(keys, values) {
        const pairs = Array.from(keys, (key, index) => [carriedBy(key), carriedBy(values[index])]);
        return carrier(world => new world.Map(pairs.map(pair => listOf(world, pair))));
      },
      createSerializableSet(values) {
        const items = Array.from(values, value => carriedBy(value));
        return carrier(world => new world.Set(listOf(world, items)));
      },
      createSerializableError: (name, message, stack = '') =>
        carrier(world => Object.assign(new world.Error(message), {name, stack})),
      createSerializableRegExp: (pattern, flags) => carrier(world => new world.RegExp(pattern, flags)),
      createSerializableArrayBufferView: (type, buffer, offset, length) =>
        carrier(world => new world[type](buffer, offset, length)),
      /** Functions that are no worklets stay at home; others get a ticket to have them called there. */
      createSerializableNonWorkletFunction(fun, name = fun.name) {
        const make = world => {
          if (world === home) return fun;
          const ticket = world.__remoteFunctionUnpacker(name || undefined);
          carried.set(ticket, {make});
          return ticket;
        };
        return carry(home, make);
      },
      createSynchronizable(value) {
        const state = {value: carriedBy(value)};
        const make = world => world.__synchronizableUnpacker(carry(world, make, {state}));
        return carry(home, make, {state});
      },
      synchronizableGetDirty: one => carriedBy(one).state.value.make(home),
      synchronizableGetBlocking: one => carriedBy(one).state.value.make(home),
      synchronizableSetBlocking(one, value) {
        carriedBy(one).state.value = carriedBy(value);
      },
      synchronizableLock() {},
      synchronizableUnlock() {},
      createShareable(hostId, initial, isImmediate, decorateHost, decorateGuest) {
        const [value, host, guest] = [initial, decorateHost, decorateGuest].map(part => carriedBy(part));
        const original = once(world => world.__shareableHostUnpacker(value.make(world), host.make(world)));
        const make = world =>
          world === animations
            ? original(world)
            : world.__shareableGuestUnpacker(hostId, carry(world, make), guest.make(world));
        if (isImmediate) original(animations);
        return carry(home, make);
      },
      createCustomSerializable(data, typeId) {
        const packed = carriedBy(data);
        return carrier(world => world.__customSerializableUnpacker(packed.make(world), typeId));
      },
      registerCustomSerializable(...parts) {
        const typeId = parts.pop();
        const [determine, pack, unpack] = parts.map(part => carriedBy(part).make(animations));
        animations.__customSerializationRegistry ??= new animations.Array();
        animations.__customSerializationRegistry[typeId] = {determine, pack, unpack};
      },
      scheduleOnRN(fun, values) {
        if (!fun.__remoteFunction) {
          throw new Error(`[Worklets] ${fun.name || 'A function'} was made on the animations' thread`);
        }
        const list = values && carriedBy(values);
        onClient(fun, () => list?.make(client) ?? []);
      },
      scheduleOnUI(worklets) {
        const list = carriedBy(worklets);
        onAnimations(() => {
          for (const worklet of list.make(animations)) worklet();
          animations.__callMicrotasks?.();
        });
      },
      runOnUISync: worklet => runNow(worklet, home),
      runOnRuntimeSync: (runtime, worklet) => runNow(worklet, home),
      runOnRuntimeSyncWithId: (id, worklet) => runNow(worklet, home),
      scheduleOnRuntimeWithId(id, worklet) {
        const {make} = carriedBy(worklet);
        onAnimations(() => make(animations)());
      },
      handlePromise(settle, value) {
        const {make} = carriedBy(value);
        if (settle.__remoteFunction) onClient(settle, () => [make(client)]);
        else settle(make(home));
      },
      reportFatalErrorOnJS: (message, stack) => phone.crash(`${message}\n${stack}`),
      getStaticFeatureFlag: name => name === 'ENABLE_CROSS_RUNTIME_STACK_TRACES',
      setDynamicFeatureFlag() {},
      getUIRuntimeHolder: () => new home.Object(),
      getUISchedulerHolder: () => new home.Object(),
    };
    return proxy;
  }

  const proxy = makeProxy(client);
  function startAnimations() {
    const own = makeProxy(animations);
    const kinds = [
      'HostObject',
      'String',
      'Number',
      'Boolean',
      'BigInt',
      'Undefined',
      'Null',
      'Array',
      'Object',
    ];
    for (const kind of [...kinds, 'Initializer', 'Worklet']) {
      animations[`_createSerializable${kind}`] = own[`createSerializable${kind}`];
    }
    Object.assign(animations, {
      global: animations,
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      _WORKLET: true,
      __DEV__: false,
      __workletsModuleProxy: own,
      _createSerializableSynchronizable: value => value,
      _log: phone.log,
      _toString: String,
      _beginSection() {},
      _endSection() {},
      _scheduleOnRuntime() {},
      performance: {now: phone.now},
      _scheduleTimeoutCallback: (delay, id) => onAnimations(() => animations.__runTimeoutCallback(id), delay),
      __nativeRequestAnimationFrame: callback =>
        onAnimations(() => phone.runInForeground(() => callback(phone.now())), 16),
    });
    proxy.start();
    return true;
  }

  phone.worklets = {
    installTurboModule() {
      Object.assign(client, {
        __RUNTIME_KIND: 1,
        __RUNTIME_NAME: 'RN',
        _WORKLET: false,
        __workletsModuleProxy: proxy,
      });
      return true;
    },
    start: startAnimations,
    toggleSlowAnimationsOnUIRuntime: () => false,
  };

  /** What animations hear of: scrolling, and fingers that move. */
  const listeners = new Map();
  let lastListener = 0;
  phone.emitAnimationEvent = (tag, event, details) => {
    const eventName = event.replace(/^top/, 'on');
    for (const listener of listeners.values()) {
      if (listener.eventName !== eventName || listener.tag !== tag) continue;
      onAnimations(() => {
        listener.hear(phone.now(), Object.assign(new animations.Object(), details, {eventName}));
        animations.__callMicrotasks?.();
      });
    }
  };

  /**
   * What animations have changed, by the views' tags. React knows nothing of it: it lies over the properties of each tree
   * that React hands over.
   */
  const changed = new Map();
  phone.getAnimatedProps = tag => changed.get(tag)?.props;

  /** Sensors and CSS: nobody sees them here. */
  const nothing = () => {};
  phone.reanimated = {
    installTurboModule() {
      Object.assign(animations, {
        _updateProps(operations) {
          for (const {shadowNodeWrapper, updates} of operations) {
            const node = phone.shown.get(phone.nodes.get(shadowNodeWrapper)?.tag);
            if (!node) continue;
            node.animated = {...phone.getAnimatedProps(node.tag), ...updates};
            changed.set(node.tag, {props: node.animated, time: phone.now()});
          }
          phone.invalidateLayout();
        },
        _measure(node) {
          const place = phone.uiManager.measureInstance(node);
          return Object.assign(new animations.Object(), place, {pageX: place.x, pageY: place.y});
        },
        _dispatchCommand: (node, name, values) => phone.uiManager.dispatchCommand(node, name, values),
        _getAnimationTimestamp: phone.now,
        _notifyAboutProgress: nothing,
        _notifyAboutEnd: nothing,
        _setGestureState: nothing,
        _obtainProp: () => '',
        _maybeFlushUIUpdatesQueue: nothing,
      });
      client._REANIMATED_IS_REDUCED_MOTION = false;
      const answers = {
        registerEventHandler(listener, eventName, tag) {
          listeners.set(++lastListener, {hear: carriedBy(listener).make(animations), eventName, tag});
          return lastListener;
        },
        unregisterEventHandler: id => void listeners.delete(id),
        registerSensor: () => -1,
        getStaticFeatureFlag: name => phone.animationFlags[name],
        subscribeForKeyboardEvents: () => 1,
        /** Tells React of what has stood still for a second, and forgets it after another, heard or not. */
        getSettledUpdates() {
          const now = phone.now();
          for (const [tag, {time}] of changed) if (time < now - 2000) changed.delete(tag);
          return [...changed]
            .filter(([, {time}]) => time < now - 1000)
            .map(([viewTag, {props}]) => ({viewTag, styleProps: JSON.parse(JSON.stringify(props))}));
        },
      };
      client.__reanimatedModuleProxy = new Proxy(answers, {get: (own, name) => own[name] ?? nothing});
      return true;
    },
  };
};
