/**
 * Simulates the app's JavaScript thread, which runs one task at a time: timers, React's scheduler, and device events.
 * An uncaught error ends the app.
 */
module.exports = phone => {
  const {nodeApi} = phone;
  // False until `showFirstScreen`. Before that, uncaught errors go straight to `phone.crash`.
  // Afterward, `ErrorUtils` gets them first.
  let isRuntimeReady = false;

  phone.now = () => nodeApi.now();
  // Only sets the flag and reports the error. Timers that are already scheduled still fire.
  phone.crash = error => {
    phone.hasCrashed = true;
    phone.reportError(`The app crashed: ${error?.stack ?? error}`);
  };
  // Returns the task's result, or undefined if the task throws, because the error is handled here
  // and doesn't reach the caller.
  phone.run = task => {
    try {
      return task();
    } catch (error) {
      if (!isRuntimeReady || !globalThis.ErrorUtils) return phone.crash(error);
      globalThis.ErrorUtils.reportFatalError(error);
    }
  };

  /** Tasks that became due while the app was suspended. Undefined while the app runs. */
  let suspendedTasks;
  // Returns the timer's handle, which `stopTimer` needs. Suspension is checked when the timer
  // fires, so a task scheduled before `suspend` is also held back if it becomes due during it.
  phone.later = (task, delay = 0) =>
    nodeApi.setTimer(() => {
      if (suspendedTasks) suspendedTasks.push(task);
      else phone.run(task);
    }, delay);
  phone.suspend = () => {
    suspendedTasks = [];
    nodeApi.breakConnections();
    phone.recordSystemEvent('the app rests');
  };
  phone.resume = () => {
    const tasks = suspendedTasks ?? [];
    // Must be cleared before the tasks become due again, or they would be put back in the list.
    // Without a prior `suspend`, there is nothing to run.
    suspendedTasks = undefined;
    tasks.forEach(task => phone.later(task));
  };

  /** Getters for the JavaScript modules that native code can call, by name. */
  const callableModules = new Map();
  phone.emitDeviceEvent = (event, ...args) =>
    phone.later(() => {
      // The getter is looked up when the task runs, so an event can be queued before its module is
      // registered.
      const emitter = callableModules.get('RCTDeviceEventEmitter')();
      emitter.emit(event, ...args);
    });

  let rootTag = 1;
  function renderApp() {
    const parameters = {initialProps: {}, rootTag, fabric: true};
    phone.later(() => globalThis.RN$AppRegistry.runApplication('main', parameters, 0));
  }
  phone.showFirstScreen = () => {
    isRuntimeReady = true;
    renderApp();
  };
  /** Renders the app in a new window. Android removes the old window a moment later. */
  phone.recreateWindow = () => {
    const previousRootTag = rootTag;
    // The new window needs its own tag, so that stopping the old surface leaves the new one alone:
    // 1 becomes 11, then 21.
    rootTag += 10;
    renderApp();
    phone.later(() => globalThis.RN$stopSurface(previousRootTag), 300);
  };

  // ── Timers ────────────────────────────────────────────────────────────────────────────────────────────────────
  const timers = new Map();
  let lastTimerId = 0;
  /** Timers and animation frames that became due while the app was in the background. Only Android delays them. */
  const pausedTasks = [];
  const areTimersPaused = () => !phone.isIOS && phone.appState === 'background';
  phone.resumeTimers = () => pausedTasks.splice(0).forEach(task => phone.later(task));
  phone.runInForeground = task => {
    // Queues a new check instead of the bare task, because the app may be in the background again
    // when the task's turn comes.
    if (areTimersPaused()) pausedTasks.push(() => phone.runInForeground(task));
    else task();
  };

  function startTimer(callback, delay, args, {repeats = false} = {}) {
    const id = ++lastTimerId;
    const minDelay = repeats ? 1 : 0;
    // A missing or invalid delay becomes 0, and so does a negative one. Intervals wait at least 1
    // ms, so `setInterval(callback, 0)` uses 1.
    const actualDelay = Math.max(minDelay, Number(delay) || 0);
    function fire() {
      // Clearing the native timer doesn't remove a callback that already waits in `pausedTasks` or
      // `suspendedTasks`. This check skips it once it's stopped.
      if (!timers.has(id)) return;
      if (areTimersPaused()) {
        // The ID stays in `timers`, so the app can still stop a paused timer.
        pausedTasks.push(fire);
        return;
      }
      // Schedules the next run before the callback, so that the callback can stop its own interval
      // and an error in it doesn't end the interval. The ID stays the same while the handle behind
      // it changes.
      if (repeats) timers.set(id, phone.later(fire, actualDelay));
      else timers.delete(id);
      callback(...args);
    }
    timers.set(id, phone.later(fire, actualDelay));
    return id;
  }
  function stopTimer(id) {
    if (timers.has(id)) nodeApi.clearTimer(timers.get(id));
    timers.delete(id);
  }

  // ── React's scheduler ─────────────────────────────────────────────────────────────────────────────────────────
  let currentPriority = 3;
  /** Runs tasks in the order they were scheduled, regardless of their priority. */
  const scheduler = {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback(priority, callback) {
      // This object is also the handle for cancelling. A `callback` of null means that the task is
      // finished or cancelled.
      const task = {callback};
      function run() {
        if (!task.callback) return;
        const previousPriority = currentPriority;
        currentPriority = priority;
        try {
          const continuation = task.callback(false);
          // A returned function is the rest of the work. It runs in a later task with the same
          // priority, so other tasks can run in between.
          task.callback = typeof continuation === 'function' ? continuation : null;
        } finally {
          // Also restores the priority if the callback throws. The error then continues to
          // `phone.run`, and the task isn't scheduled again.
          currentPriority = previousPriority;
        }
        if (task.callback) phone.later(run);
      }
      phone.later(run);
      return task;
    },
    unstable_cancelCallback(task) {
      // The timer still fires, but `run` then finds no callback and returns.
      task.callback = null;
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: phone.now,
    unstable_getCurrentPriorityLevel: () => currentPriority,
  };

  Object.assign(globalThis, {
    global: globalThis,
    nativePerformanceNow: phone.now,
    nativeLoggingHook: phone.log,
    nativeRuntimeScheduler: scheduler,
    setTimeout: (callback, delay, ...args) => startTimer(callback, delay, args),
    setInterval: (callback, delay, ...args) => startTimer(callback, delay, args, {repeats: true}),
    clearTimeout: stopTimer,
    clearInterval: stopTimer,
    // The callback receives the time at which the frame fires, not the time of the request. Frames
    // share IDs and background pausing with timers.
    requestAnimationFrame: callback => startTimer(() => callback(phone.now()), 16, []),
    cancelAnimationFrame: stopTimer,
    // Hermes provides the next three globals.
    atob: text => nodeApi.atob(String(text)),
    btoa: text => nodeApi.btoa(String(text)),
    TextEncoder: class TextEncoder {
      encoding = 'utf-8';
      encode = (text = '') => new Uint8Array(nodeApi.encode(String(text)));
    },
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: false,
    RN$isRuntimeReady: () => isRuntimeReady,
    RN$hasHandledFatalException: () => phone.hasCrashed,
    RN$notifyOfFatalException() {},
    RN$inExceptionHandler: () => false,
    RN$handleException(error, isFatal) {
      // Returning false leaves the error to the caller. Before the runtime is ready, it's handled
      // here, and only a fatal one counts as a crash.
      if (isRuntimeReady) return false;
      if (isFatal) phone.crash(error);
      else phone.reportError(`Exception: ${error?.stack ?? error}`);
      return true;
    },
    RN$registerExceptionListener() {},
    RN$registerCallableModule: (name, getModule) => callableModules.set(name, getModule),
  });
};
