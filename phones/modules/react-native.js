/**
 * Simulates the native modules of React Native itself. `iosModules` and `androidModules` exist only on one platform.
 */
module.exports = phone => {
  const {isIOS, screen, options, later, recordSystemEvent} = phone;
  const withConstants = constants => ({getConstants: () => constants});
  const eventEmitter = {addListener() {}, removeListeners() {}};
  // Answers through `later` instead of calling back directly. `value` is computed when the request
  // is made, not when the callback runs.
  const respond = (callback, value) => later(() => callback(value));

  // ── Device ────────────────────────────────────────────────────────────────────────────────────────────────────
  function getDimensions({width, height}) {
    const {scale} = screen;
    const dimensions = {width, height, scale, fontScale: 1};
    if (isIOS) return {window: dimensions, screen: dimensions};
    // Android gets its metrics in physical pixels. With a scale of 3, a width of 400 becomes 1200
    // and `densityDpi` is 480.
    const physicalPixels = {
      ...dimensions,
      width: width * scale,
      height: height * scale,
      densityDpi: 160 * scale,
    };
    return {windowPhysicalPixels: physicalPixels, screenPhysicalPixels: physicalPixels};
  }
  phone.resize = size => {
    // Changes the shared `screen` object in place, because this module and others hold references
    // to it. `size` needs both width and height: the event below takes them from `size`, and only
    // the scale from `screen`.
    Object.assign(screen, size);
    phone.invalidateLayout();
    phone.emitDeviceEvent('didUpdateDimensions', getDimensions(size));
  };

  const {major, minor, patch} = phone.reactNativeVersion;
  const commonPlatformConstants = {
    isTesting: false,
    isDisableAnimations: false,
    reactNativeVersion: {major, minor, patch, prerelease: null},
  };
  const createPlatformModule = constants => ({
    ...withConstants({...commonPlatformConstants, ...constants}),
    // Prevents an error about an unknown property. Gesture Handler reads it from the module instead of the constants.
    forceTouchAvailable: undefined,
  });

  // ── Links ─────────────────────────────────────────────────────────────────────────────────────────────────────
  const getScheme = url => url.split(':')[0].toLowerCase();
  // Serves as `LinkingManager` on iOS and as `IntentAndroid` on Android.
  const linking = {
    ...eventEmitter,
    getInitialURL: async () => options.link ?? null,
    // Looks only at the listed schemes, while `openURL` looks only at `missingApps`. A URL can
    // therefore open although this returns false. The scheme is compared in lower case, so
    // `MAILTO:x` counts as `mailto`.
    canOpenURL: async url => phone.nativeCapabilities.schemes.includes(getScheme(url)),
    async openURL(url) {
      const scheme = getScheme(url);
      // Only browsers support `intent:` URLs.
      const canOpen = scheme !== 'intent' && !options.missingApps?.includes(scheme);
      // Rejects the promise, as this is an async function. Without `missingApps`, each scheme
      // except `intent` opens.
      if (!canOpen) throw new Error(`No app opens ${url}`);
      recordSystemEvent(`opens ${url}`);
      return true;
    },
    async openSettings() {
      recordSystemEvent('opens the settings');
    },
    async sendIntent(action) {
      recordSystemEvent(`opens ${action}`);
    },
  };

  // ── Network ───────────────────────────────────────────────────────────────────────────────────────────────────
  const requests = new Map();
  // Only used on iOS. On Android, the caller chooses the request ID and passes it in.
  let lastRequestId = 0;
  function sendRequest(id, {method, url, headers, data, responseType, timeout, withCredentials}) {
    // The request still goes out after this report, but the flag is not passed on to
    // `phone.nodeApi.send`.
    if (withCredentials) phone.reportError(`The request to ${url} includes cookies`);
    const emitUnlessAborted = (event, ...args) => {
      if (requests.has(id)) phone.emitDeviceEvent(event, [id, ...args]);
    };
    // Registers the ID before sending, because `emitUnlessAborted` checks only whether the key
    // exists. Without this, events that arrive before `send` returns would be dropped.
    requests.set(id, undefined);
    const request = phone.nodeApi.send(
      {method, url, headers, data, responseType, timeout, isOnline: phone.isOnline},
      {
        response: (status, responseHeaders) =>
          emitUnlessAborted('didReceiveNetworkResponse', status, JSON.parse(responseHeaders), url),
        // The body has to be sent before the completion event, which ends the request for the app.
        // An undefined body sends no data event, but an empty string does.
        end(body, error, hasTimedOut = false) {
          if (body !== undefined) emitUnlessAborted('didReceiveNetworkData', body);
          // If the whole request takes too long, Android reports an error without marking it as a timeout.
          emitUnlessAborted('didCompleteNetworkResponse', error, hasTimedOut && isIOS);
          // Removes the ID later, not at once. If `end` ran before `send` returned, the
          // `requests.set` below would add the ID again and the finished request would stay in the
          // map.
          later(() => requests.delete(id));
        },
      },
    );
    requests.set(id, request);
  }
  const networking = {
    ...eventEmitter,
    sendRequest(...args) {
      if (isIOS) {
        const [request, callback] = args;
        const id = ++lastRequestId;
        // The app must learn the ID before the request starts, since each network event carries it
        // as its first value.
        callback(id);
        sendRequest(id, request);
      } else {
        // Android passes the values by position, and the seventh is ignored. Headers arrive as
        // pairs, so `[['Accept', 'text/html']]` becomes `{Accept: 'text/html'}` to match the shape
        // that iOS passes.
        const [method, url, id, headers, data, responseType, , timeout, withCredentials] = args;
        const request = {method, url, headers: Object.fromEntries(headers), data, responseType, timeout};
        sendRequest(id, {...request, withCredentials});
      }
    },
    abortRequest(id) {
      phone.nodeApi.abort(requests.get(id));
      // Removing the ID silences events that the request may still send, including its completion.
      requests.delete(id);
    },
    clearCookies: callback => respond(callback, true),
  };

  // ── React Native's `Animated` ─────────────────────────────────────────────────────────────────────────────────
  const nodeValues = new Map();
  /** Functions that end the running animations, by animation ID. */
  const runningAnimations = new Map();
  // Replaces each function that `animated` doesn't define. As the `get` trap of the feature flags,
  // it makes each flag read as undefined.
  const doNothing = () => {};
  /** Skips the steps of an animation: its value changes only once, at the end. */
  const animated = new Proxy(
    {
      // Only nodes of type `value` are stored. Other nodes read as 0 until something sets their
      // value.
      createAnimatedNode: (tag, {type, value}) => type === 'value' && nodeValues.set(tag, value),
      setAnimatedNodeValue: (tag, value) => nodeValues.set(tag, value),
      getValue: (tag, callback) => respond(callback, nodeValues.get(tag) ?? 0),
      startAnimatingNode(id, tag, {toValue, frames, iterations = 1}, callback) {
        // Ends the animation in one of two ways: true moves the node to `toValue`, and false, from
        // `stopAnimation`, keeps its current value. The function removes itself first, so if the
        // timer and a stop both come, the second finds nothing and the callback runs once.
        runningAnimations.set(id, finished => {
          runningAnimations.delete(id);
          if (finished && toValue !== undefined) nodeValues.set(tag, toValue);
          callback({finished, value: nodeValues.get(tag) ?? 0});
        });
        // Counts 60 frames per second: 30 frames with 2 iterations take 30 * 2 * 1000 / 60 = 1000
        // ms. Animations without frames, such as those that have no fixed length, take 500 ms.
        const duration = frames ? (frames.length * iterations * 1000) / 60 : 500;
        // With zero or negative iterations no end is scheduled, so such an animation runs until
        // `stopAnimation` is called.
        if (iterations > 0) later(() => runningAnimations.get(id)?.(true), duration);
      },
      stopAnimation: id => later(() => runningAnimations.get(id)?.(false)),
    },
    {get: (module, name) => module[name] ?? doNothing, has: () => true},
  );

  // ── Status bar ────────────────────────────────────────────────────────────────────────────────────────────────
  let androidStatusBarStyle = 'light';
  // On iOS the style comes from the mounted screens, on Android from the last `setStyle` call.
  phone.getStatusBarStyle = () => (isIOS ? phone.getStatusBarStyleOfScreens() : androidStatusBarStyle);
  const reportIgnoredStatusBar = () =>
    phone.reportError(
      '`StatusBar` has no effect on iOS, because each screen sets the style of the status bar',
    );

  // ── Accessibility ─────────────────────────────────────────────────────────────────────────────────────────────
  const announce = text => recordSystemEvent(`says ${text}`);
  const accessibility = new Proxy(
    {...eventEmitter, announceForAccessibility: announce, announceForAccessibilityWithOptions: announce},
    {
      // All other functions check whether an accessibility setting is enabled. Their callbacks receive false.
      get: (module, name) =>
        module[name] ??
        ((...args) =>
          args.filter(arg => typeof arg === 'function').forEach(callback => respond(callback, false))),
      // Makes `in` checks succeed for names that only the fallback in `get` provides.
      has: () => true,
    },
  );

  const commonModules = {
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, {get: doNothing, has: () => true}),
    NativeMicrotasksCxx: {queueMicrotask: task => void Promise.resolve().then(() => phone.run(task))},
    NativeIdleCallbacksCxx: {
      requestIdleCallback(callback) {
        // The returned object is also the handle for cancelling. `cancelIdleCallback` clears its
        // callback, so the call that is already scheduled does nothing.
        const request = {callback};
        later(() => request.callback?.({didTimeout: false, timeRemaining: () => 50}));
        return request;
      },
      cancelIdleCallback(request) {
        request.callback = null;
      },
    },
    NativeDOMCxx: {
      ...phone.uiManager,
      getParentNode: () => null,
      // `reference` must be a key of `phone.nodes`, otherwise reading the tag throws. A known node
      // that isn't mounted gives false.
      isConnected: reference => phone.mountedNodes.has(phone.nodes.get(reference).tag),
      getScrollPosition: () => [0, 0],
    },
    DeviceInfo: withConstants({Dimensions: getDimensions(screen), ...(!isIOS && {isEdgeToEdge: true})}),
    SourceCode: withConstants({
      scriptURL: isIOS ? 'file:///app/main.jsbundle' : 'assets://index.android.bundle',
    }),
    ExceptionsManager: {
      reportException({isFatal, message, extraData, stack}) {
        // Prefers the raw stack. Without one, the text holds at most the first eight stack frames,
        // as JSON.
        const text = `${message}\n${extraData?.rawStack ?? JSON.stringify(stack?.slice(0, 8))}`;
        if (isFatal) phone.crash(text);
        else phone.reportError(`Exception: ${text}`);
      },
      reportFatalException: message => phone.crash(message),
      reportSoftException: message => phone.reportError(`Exception: ${message}`),
      dismissRedbox() {},
    },
    Networking: networking,
    BlobModule: {
      ...withConstants({BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs'}),
      addNetworkingHandler() {},
      addWebSocketHandler() {},
      removeWebSocketHandler() {},
      createFromParts() {},
      release() {},
    },
    FileReaderModule: {},
    WebSocketModule: eventEmitter,
    AppState: {
      ...eventEmitter,
      ...withConstants({initialAppState: 'active'}),
      getCurrentAppState: callback => respond(callback, {app_state: phone.appState}),
    },
    Appearance: {...eventEmitter, getColorScheme: () => 'light', setColorScheme() {}},
    I18nManager: {
      ...withConstants({isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US'}),
      allowRTL() {},
      forceRTL() {},
      swapLeftAndRightInRTL() {},
    },
    ImageLoader: {
      // The result has a different shape on each platform: a pair of width and height on iOS, an
      // object on Android.
      getSize: async () => (isIOS ? [100, 100] : {width: 100, height: 100}),
      prefetchImage: async () => true,
      abortRequest() {},
    },
    StatusBarManager: {
      ...eventEmitter,
      ...withConstants({HEIGHT: phone.safeArea.top}),
      getHeight: callback => respond(callback, {height: phone.safeArea.top}),
      // Stores `dark-content` as `dark`, the short form that iOS screens use too. A style without
      // that suffix is kept as it is.
      setStyle(style) {
        if (isIOS) reportIgnoredStatusBar();
        else androidStatusBarStyle = style.replace('-content', '');
      },
      setHidden() {
        if (isIOS) reportIgnoredStatusBar();
      },
      setColor() {},
      setTranslucent() {},
      setNetworkActivityIndicatorVisible() {},
    },
    Vibration: {vibrate() {}, cancel() {}},
    // Release builds have these modules too, but the app doesn't call them.
    DevSettings: eventEmitter,
    DevMenu: {},
    LogBox: {},
  };
  // Both platform sets are built on each start and the last line picks one, so creating an entry
  // must not have effects on the wrong platform.
  const iosModules = {
    PlatformConstants: createPlatformModule({
      osVersion: '18.5',
      systemName: 'iOS',
      interfaceIdiom: 'phone',
      forceTouchAvailable: false,
      isMacCatalyst: false,
    }),
    AccessibilityManager: accessibility,
    NativeAnimatedTurboModule: animated,
    LinkingManager: linking,
    AlertManager: {alertWithArgs: ({title}) => recordSystemEvent(`alert ${title}`)},
    ActionSheetManager: {
      // Renames the app's `options` to `items`, because the outer `options` are those of the
      // phone.
      showActionSheetWithOptions: ({options: items}, onChoose) => phone.showList(items, onChoose),
    },
    SettingsManager: {...withConstants({settings: {}}), setValues() {}, deleteValues() {}},
    KeyboardObserver: eventEmitter,
    ModalManager: eventEmitter,
  };
  const androidModules = {
    PlatformConstants: createPlatformModule({
      Version: 35,
      Release: '15',
      Serial: 'unknown',
      Fingerprint: 'google/panther',
      Model: 'Pixel 7',
      Brand: 'google',
      Manufacturer: 'Google',
      uiMode: 'normal',
    }),
    AccessibilityInfo: accessibility,
    NativeAnimatedModule: animated,
    IntentAndroid: linking,
    DeviceEventManager: {invokeDefaultBackPressHandler: () => recordSystemEvent('leaves the app')},
    DialogManagerAndroid: {
      ...withConstants({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: -1,
        buttonNegative: -2,
        buttonNeutral: -3,
      }),
      // With `items`, the dialog becomes a list and the chosen index goes back as a click. A plain
      // alert is only recorded: `onAction` is not called, so the handlers of its buttons don't
      // run.
      showAlert({title, items}, onError, onAction) {
        if (items) phone.showList(items, index => onAction('buttonClicked', index));
        else recordSystemEvent(`alert ${title}`);
      },
    },
    PermissionsAndroid: {
      // No permission is ever granted here: checks give false and requests are denied. Only the
      // rationale answer varies, with `phone.wasDeniedOnce`.
      checkPermission: async () => false,
      requestPermission: async () => 'denied',
      shouldShowRequestPermissionRationale: async permission => phone.wasDeniedOnce(permission),
    },
    HeadlessJsTaskSupport: {notifyTaskFinished() {}, notifyTaskRetry: async () => false},
    SoundManager: {playTouchSound() {}},
  };
  // The platform set is spread last, so it would replace a common module of the same name.
  return {modules: {...commonModules, ...(isIOS ? iosModules : androidModules)}};
};
