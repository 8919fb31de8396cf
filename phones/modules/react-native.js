/** What React Native itself brings along. An entry that is missing on one platform is missing in its sources too. */
module.exports = phone => {
  const {isIOS, screen, options, later, recordSystemEvent} = phone;
  const constants = values => ({getConstants: () => values});
  const emitter = {addListener() {}, removeListeners() {}};
  const soon = callback => value => later(() => callback(value));
  function dimensionsOf({width, height}) {
    const {scale} = screen;
    const dimensions = {width, height, scale, fontScale: 1};
    if (isIOS) return {window: dimensions, screen: dimensions};
    const physical = {
      ...dimensions,
      width: width * scale,
      height: height * scale,
      densityDpi: 160 * scale,
    };
    return {windowPhysicalPixels: physical, screenPhysicalPixels: physical};
  }
  phone.resize = size => {
    Object.assign(screen, size);
    phone.invalidateLayout();
    phone.emitDeviceEvent('didUpdateDimensions', dimensionsOf(size));
  };

  const {major, minor, patch} = phone.reactNativeVersion;
  const aboutPlatform = own => ({
    ...constants({...platform, ...own}),
    // Asked for in the wrong place by React Native itself.
    forceTouchAvailable: undefined,
  });
  const platform = {
    isTesting: false,
    isDisableAnimations: false,
    reactNativeVersion: {major, minor, patch, prerelease: null},
  };

  const links = {
    ...emitter,
    getInitialURL: async () => options.link ?? null,
    canOpenURL: async url => phone.nativeCapabilities.schemes.includes(url.split(':')[0].toLowerCase()),
    async openURL(url) {
      const scheme = url.split(':')[0].toLowerCase();
      // Browsers read such addresses, no app does.
      if (scheme === 'intent' || options.missingApps?.includes(scheme))
        throw new Error(`No app opens ${url}`);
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

  // ── The network ───────────────────────────────────────────────────────────────────────────────────────────────
  const requests = new Map();
  let lastRequest = 0;
  function sendRequest(id, {method, url, headers, data, responseType, timeout, withCredentials}) {
    if (withCredentials) phone.reportError(`Cookies go with ${url}`);
    const answer = (event, ...args) => requests.has(id) && phone.emitDeviceEvent(event, [id, ...args]);
    requests.set(id, undefined);
    const request = phone.nodeApi.send(
      {method, url, headers, data, responseType, timeout, isOnline: phone.isOnline},
      {
        response: (status, received) =>
          answer('didReceiveNetworkResponse', status, JSON.parse(received), url),
        end(body, error, isTimeout = false) {
          if (body !== undefined) answer('didReceiveNetworkData', body);
          // Android says so of time limits for parts of a request only, and the client has none of these.
          answer('didCompleteNetworkResponse', error, isTimeout && isIOS);
          later(() => requests.delete(id));
        },
      },
    );
    requests.set(id, request);
  }
  const networking = {
    ...emitter,
    sendRequest(...args) {
      if (isIOS) {
        const [request, callback] = args;
        const id = ++lastRequest;
        callback(id);
        sendRequest(id, request);
      } else {
        const [method, url, id, headers, data, responseType, , timeout, withCredentials] = args;
        const request = {method, url, headers: Object.fromEntries(headers), data, responseType, timeout};
        sendRequest(id, {...request, withCredentials});
      }
    },
    abortRequest(id) {
      phone.nodeApi.abort(requests.get(id));
      requests.delete(id);
    },
    clearCookies: callback => soon(callback)(true),
  };

  // ── React Native's own animations: only their ends are told ───────────────────────────────────────────────────
  const values = new Map();
  const running = new Map();
  const nothing = () => {};
  const animated = new Proxy(
    {
      createAnimatedNode: (tag, {type, value}) => type === 'value' && values.set(tag, value),
      setAnimatedNodeValue: (tag, value) => values.set(tag, value),
      getValue: (tag, callback) => soon(callback)(values.get(tag) ?? 0),
      startAnimatingNode(id, tag, {toValue, frames, iterations = 1}, callback) {
        running.set(id, finished => {
          running.delete(id);
          if (finished && toValue !== undefined) values.set(tag, toValue);
          callback({finished, value: values.get(tag) ?? 0});
        });
        const duration = frames ? (frames.length * iterations * 1000) / 60 : 500;
        if (iterations > 0) later(() => running.get(id)?.(true), duration);
      },
      stopAnimation: id => later(() => running.get(id)?.(false)),
    },
    {get: (own, name) => own[name] ?? nothing, has: () => true},
  );

  // ── The status bar ────────────────────────────────────────────────────────────────────────────────────────────
  let clock = 'light';
  phone.getStatusBarStyle = () => (isIOS ? phone.clockOfScreens() : clock);
  const ownedByScreens = () =>
    phone.reportError(
      'On iPhones nothing but screens can say how the status bar looks: `StatusBar` does nothing',
    );

  const announce = text => recordSystemEvent(`says ${text}`);
  const accessibility = new Proxy(
    {...emitter, announceForAccessibility: announce, announceForAccessibilityWithOptions: announce},
    {
      // Each asks whether the player has switched something on.
      get: (own, name) =>
        own[name] ?? ((...args) => args.forEach(one => typeof one === 'function' && soon(one)(false))),
      has: () => true,
    },
  );

  const everywhere = {
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, {get: nothing, has: () => true}),
    NativeMicrotasksCxx: {queueMicrotask: task => void Promise.resolve().then(() => phone.run(task))},
    NativeIdleCallbacksCxx: {
      requestIdleCallback(callback) {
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
      isConnected: reference => phone.mountedNodes.has(phone.nodes.get(reference).tag),
      getScrollPosition: () => [0, 0],
    },
    DeviceInfo: constants({Dimensions: dimensionsOf(screen), ...(!isIOS && {isEdgeToEdge: true})}),
    SourceCode: constants({scriptURL: isIOS ? 'file:///app/main.jsbundle' : 'assets://index.android.bundle'}),
    ExceptionsManager: {
      reportException({isFatal, message, extraData, stack}) {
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
      ...constants({BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs'}),
      addNetworkingHandler() {},
      addWebSocketHandler() {},
      removeWebSocketHandler() {},
      createFromParts() {},
      release() {},
    },
    FileReaderModule: {},
    WebSocketModule: emitter,
    AppState: {
      ...emitter,
      ...constants({initialAppState: 'active'}),
      getCurrentAppState: callback => soon(callback)({app_state: phone.appState}),
    },
    Appearance: {...emitter, getColorScheme: () => 'light', setColorScheme() {}},
    I18nManager: {
      ...constants({isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US'}),
      allowRTL() {},
      forceRTL() {},
      swapLeftAndRightInRTL() {},
    },
    ImageLoader: {
      getSize: async () => (isIOS ? [100, 100] : {width: 100, height: 100}),
      prefetchImage: async () => true,
      abortRequest() {},
    },
    StatusBarManager: {
      ...emitter,
      ...constants({HEIGHT: phone.safeArea.top}),
      getHeight: callback => soon(callback)({height: phone.safeArea.top}),
      setStyle: style => (isIOS ? ownedByScreens() : (clock = style.replace('-content', ''))),
      setHidden: () => isIOS && ownedByScreens(),
      setColor() {},
      setTranslucent() {},
      setNetworkActivityIndicatorVisible() {},
    },
    Vibration: {vibrate() {}, cancel() {}},
    // Releases have them too, and nothing calls them.
    DevSettings: emitter,
    DevMenu: {},
    LogBox: {},
  };
  const onlyIOS = {
    PlatformConstants: aboutPlatform({
      osVersion: '18.5',
      systemName: 'iOS',
      interfaceIdiom: 'phone',
      forceTouchAvailable: false,
      isMacCatalyst: false,
    }),
    AccessibilityManager: accessibility,
    NativeAnimatedTurboModule: animated,
    LinkingManager: links,
    AlertManager: {alertWithArgs: ({title}) => recordSystemEvent(`alert ${title}`)},
    ActionSheetManager: {
      showActionSheetWithOptions: ({options}, answer) => phone.showList(options, answer),
    },
    SettingsManager: {...constants({settings: {}}), setValues() {}, deleteValues() {}},
    KeyboardObserver: emitter,
    ModalManager: emitter,
  };
  const onlyAndroid = {
    PlatformConstants: aboutPlatform({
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
    IntentAndroid: links,
    DeviceEventManager: {invokeDefaultBackPressHandler: () => recordSystemEvent('leaves the client')},
    DialogManagerAndroid: {
      ...constants({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: -1,
        buttonNegative: -2,
        buttonNeutral: -3,
      }),
      showAlert({title, items}, onError, onAction) {
        if (items) phone.showList(items, position => onAction('buttonClicked', position));
        else recordSystemEvent(`alert ${title}`);
      },
    },
    PermissionsAndroid: {
      checkPermission: async () => false,
      requestPermission: async () => 'denied',
      shouldShowRequestPermissionRationale: async permission => phone.wasDeniedOnce(permission),
    },
    HeadlessJsTaskSupport: {notifyTaskFinished() {}, notifyTaskRetry: async () => false},
    SoundManager: {playTouchSound() {}},
  };
  return {modules: {...everywhere, ...(isIOS ? onlyIOS : onlyAndroid)}};
};
