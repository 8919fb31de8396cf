/** The client's thread: one task at a time, in the order in which they are due. A task that fails ends the client. */
module.exports = phone => {
  const {nodeApi} = phone;
  let isReady = false;

  phone.now = () => nodeApi.now();
  phone.crash = error => {
    phone.hasCrashed = true;
    phone.reportError(`The client ends: ${error?.stack ?? error}`);
  };
  phone.run = task => {
    try {
      return task();
    } catch (error) {
      if (!isReady || !globalThis.ErrorUtils) return phone.crash(error);
      globalThis.ErrorUtils.reportFatalError(error);
    }
  };
  /** Due while the system let the client rest. */
  let missed;
  phone.later = (task, delay = 0) =>
    nodeApi.setTimer(() => (missed ? missed.push(task) : phone.run(task)), delay);
  phone.suspend = () => {
    missed = [];
    nodeApi.breakConnections();
    phone.recordSystemEvent('the client rests');
  };
  phone.resume = () => {
    const tasks = missed ?? [];
    missed = undefined;
    tasks.forEach(task => phone.later(task));
  };

  const callable = new Map();
  /** Tells the client of what happens on the device. */
  phone.emitDeviceEvent = (event, ...args) =>
    phone.later(() =>
      callable
        .get('RCTDeviceEventEmitter')()
        .emit(event, ...args),
    );
  let rootTag = 1;
  const draw = () => {
    const start = {initialProps: {}, rootTag, fabric: true};
    phone.later(() => globalThis.RN$AppRegistry.runApplication('main', start, 0));
  };
  phone.showFirstScreen = () => {
    isReady = true;
    draw();
  };
  /** Android draws the client in a new window, and a moment later takes the old one away. */
  phone.recreateWindow = () => {
    const old = rootTag;
    rootTag += 10;
    draw();
    phone.later(() => globalThis.RN$stopSurface(old), 300);
  };

  const timers = new Map();
  let lastTimer = 0;
  /**
   * Android stops the client's timers and animations while something else is in front, and all that are due go on as it
   * comes back.
   */
  const held = [];
  const isStopped = () => !phone.isIOS && phone.appState === 'background';
  phone.releaseTimers = () => held.splice(0).forEach(tick => phone.later(tick));
  phone.runInForeground = task => (isStopped() ? void held.push(() => phone.runInForeground(task)) : task());
  const startTimer = (callback, delay, args, repeats) => {
    const id = ++lastTimer;
    const wait = Math.max(repeats ? 1 : 0, Number(delay) || 0);
    const tick = () => {
      if (!timers.has(id)) return;
      if (isStopped()) return void held.push(tick);
      if (repeats) timers.set(id, phone.later(tick, wait));
      else timers.delete(id);
      callback(...args);
    };
    timers.set(id, phone.later(tick, wait));
    return id;
  };
  const stopTimer = id => {
    if (timers.has(id)) nodeApi.clearTimer(timers.get(id));
    timers.delete(id);
  };

  // React's scheduler. Its order by priority is left out, since tasks are short here.
  let priority = 3;
  const scheduler = {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback(ownPriority, callback) {
      const task = {callback};
      const run = () => {
        if (!task.callback) return;
        const before = priority;
        priority = ownPriority;
        try {
          const next = task.callback(false);
          task.callback = typeof next === 'function' ? next : null;
        } finally {
          priority = before;
        }
        if (task.callback) phone.later(run);
      };
      phone.later(run);
      return task;
    },
    unstable_cancelCallback(task) {
      task.callback = null;
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: phone.now,
    unstable_getCurrentPriorityLevel: () => priority,
  };

  Object.assign(globalThis, {
    global: globalThis,
    nativePerformanceNow: phone.now,
    nativeLoggingHook: phone.log,
    nativeRuntimeScheduler: scheduler,
    setTimeout: (callback, delay, ...args) => startTimer(callback, delay, args, false),
    setInterval: (callback, delay, ...args) => startTimer(callback, delay, args, true),
    clearTimeout: stopTimer,
    clearInterval: stopTimer,
    requestAnimationFrame: callback => startTimer(() => callback(phone.now()), 16, [], false),
    cancelAnimationFrame: stopTimer,
    // The engine brings these along itself.
    atob: text => nodeApi.atob(String(text)),
    btoa: text => nodeApi.btoa(String(text)),
    TextEncoder: class TextEncoder {
      encoding = 'utf-8';
      encode = (text = '') => new Uint8Array(nodeApi.encode(String(text)));
    },
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: false,
    RN$isRuntimeReady: () => isReady,
    RN$hasHandledFatalException: () => phone.hasCrashed,
    RN$notifyOfFatalException() {},
    RN$inExceptionHandler: () => false,
    RN$handleException(error, isFatal) {
      if (isReady) return false;
      if (isFatal) phone.crash(error);
      else phone.reportError(`Exception: ${error?.stack ?? error}`);
      return true;
    },
    RN$registerExceptionListener() {},
    RN$registerCallableModule: (name, find) => callable.set(name, find),
  });
};
