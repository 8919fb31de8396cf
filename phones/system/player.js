const {isField, isText, getTextContent} = require('./nodes');

/**
 * Simulates what the player sees and does. Views are found by their text, accessibility label, placeholder, or
 * `testID`. If several match, the topmost one is used.
 */
module.exports = phone => {
  // ── Visible views ─────────────────────────────────────────────────────────────────────────────────────────────
  /**
   * Returns a view's children without the screens that another screen covers. With `includesBehindSheets`, the screens
   * behind a sheet are included, because a strip of them stays visible.
   */
  phone.getUncoveredChildren = ({name, children}, {includesBehindSheets = false} = {}) => {
    if (name !== 'RNSScreenStack') return children;
    const topmostOpaqueIndex = children.findLastIndex(screen => {
      const isTransparent = /transparent/i.test(screen.props.stackPresentation ?? '');
      return !isTransparent && !(includesBehindSheets && phone.layout.isSheet(screen));
    });
    return children.slice(Math.max(0, topmostOpaqueIndex));
  };

  function isDisplayed(node) {
    const {display, activityState} = node.props;
    return display !== 'none' && activityState !== 0 && !phone.isOverlayHidden(node);
  }
  const getVisibleNodes = (nodes = phone.getRootNodes()) =>
    nodes.filter(isDisplayed).flatMap(node => [node, ...getVisibleNodes(phone.getUncoveredChildren(node))]);

  const getLabels = ({props}) => [props.accessibilityLabel, props['aria-label'], props.testID];
  function matchesName(node, name) {
    if (getLabels(node).includes(name)) return true;
    return Boolean(isText(node) || node.props.onClick) && getTextContent(node) === name;
  }
  const findView = name => getVisibleNodes().findLast(node => matchesName(node, name));
  const findField = name =>
    getVisibleNodes().findLast(
      node => isField(node) && [...getLabels(node), node.props.placeholder].includes(name),
    );
  const findWebView = () => getVisibleNodes().findLast(({name}) => name === 'RNCWebView');

  // ── Screen readers ────────────────────────────────────────────────────────────────────────────────────────────
  const isExposedToScreenReader = ({props}) =>
    phone.isIOS
      ? !props.accessibilityElementsHidden
      : props.importantForAccessibility !== 'no-hide-descendants';
  /**
   * Returns whether a screen reader reads the view as one element. Android's TalkBack also stops at pressable views.
   */
  const isAccessibilityElement = node =>
    isText(node) || isField(node) || node.props.accessible || (!phone.isIOS && node.props.focusable);
  const getAccessibilityElements = nodes =>
    nodes
      .filter(node => isDisplayed(node) && isExposedToScreenReader(node))
      .flatMap(node =>
        isAccessibilityElement(node) ? [node] : getAccessibilityElements(phone.getUncoveredChildren(node)),
      );
  function getSpokenLabel(node) {
    const {accessibilityLabel} = node.props;
    if (typeof accessibilityLabel === 'string') return accessibilityLabel;
    if (isText(node)) return getTextContent(node);
    return node.children.filter(isExposedToScreenReader).map(getSpokenLabel).filter(Boolean).join(' ');
  }

  // ── Touches ───────────────────────────────────────────────────────────────────────────────────────────────────
  function isDisabled({tag, props}) {
    if (props.accessibilityState) return Boolean(props.accessibilityState.disabled);
    const parent = phone.mountedNodes.get(phone.getParentTag(tag));
    return Boolean(parent) && isDisabled(parent);
  }

  /** Returns where to touch the view with this name. Prefers views that can be touched without scrolling. */
  function findPressPoint(name) {
    const views = getVisibleNodes()
      .filter(node => matchesName(node, name))
      .reverse();
    const enabledViews = views.filter(node => !isDisabled(node));
    if (!enabledViews.length) return {obstacle: views.length ? 'it is disabled' : 'it was not found'};
    const touchPoints = enabledViews.map(node => phone.findTouchPoint(node, {scrolls: false}));
    return touchPoints.find(({view}) => view) ?? phone.findTouchPoint(enabledViews[0]);
  }

  function findFieldPressPoint(name) {
    const field = findField(name);
    return field ? phone.findTouchPoint(field) : {obstacle: 'it was not found'};
  }

  /** Distance in points. Fingers always move a little during a tap. */
  const tapDistance = {x: 3, y: 3};
  /**
   * Sends the events of a touch that starts at `point`, moves by `distance`, and ends after `duration` milliseconds.
   * With `isCanceled`, the OS cancels the touch right after it starts.
   */
  phone.touch = (node, point, {distance = tapDistance, isCanceled = false, duration = 100} = {}) => {
    const screenBounds = phone.getScreenBounds(node.tag);
    const windowBounds = phone.getBounds(node.tag);
    function emitTouchEvent(event, {isDown, x = 0, y = 0}) {
      const screenX = point.x + x;
      const screenY = point.y + y;
      const touch = {
        pageX: screenX - screenBounds.x + windowBounds.x,
        pageY: screenY - screenBounds.y + windowBounds.y,
        locationX: screenX - screenBounds.x,
        locationY: screenY - screenBounds.y,
        screenX,
        screenY,
        identifier: 0,
        force: 0,
        target: node.tag,
        timestamp: phone.now(),
      };
      const touches = isDown ? [touch] : [];
      const payload = {...touch, touches, targetTouches: touches, changedTouches: [touch]};
      phone.emit(node.tag, event, payload, 'Discrete');
    }

    emitTouchEvent('topTouchStart', {isDown: true});
    if (isCanceled) {
      emitTouchEvent('topTouchCancel', {isDown: false});
      return;
    }
    let isIntercepted = false;
    phone.later(() => {
      isIntercepted = phone.isTouchIntercepted(node);
      emitTouchEvent('topTouchMove', {isDown: true, ...distance});
    }, duration / 2);
    phone.later(() => emitTouchEvent('topTouchEnd', {isDown: false, ...distance}), duration);
    const field = phone.fields[node.name];
    if (!field || distance !== tapDistance) return;
    phone.later(() => {
      if (!isIntercepted) field.tap(node);
    }, duration);
  };
  /** Taps the point that `findTouchPoint` returned. Returns false if there is an obstacle. */
  function tap({view, point, obstacle}) {
    if (obstacle) return false;
    phone.touch(view, point);
    return true;
  }

  // ── Text fields ───────────────────────────────────────────────────────────────────────────────────────────────
  /** Text that the player has typed, by the field's tag. The props of uncontrolled fields don't contain it. */
  const typedTexts = new Map();
  phone.getFieldText = ({tag, props}) => props.text ?? typedTexts.get(tag)?.text;

  /**
   * Returns whether the keyboard has a submit key. On iOS, number pads have one only if the field sets `returnKeyType`,
   * which makes React Native add it above the keyboard.
   */
  const hasSubmitKey = ({props: {keyboardType = '', returnKeyType = 'default'}}) =>
    !phone.isIOS || !/pad$|numeric/.test(keyboardType) || returnKeyType !== 'default';

  const terminatedWebViews = new Set();

  // ── Native menus ──────────────────────────────────────────────────────────────────────────────────────────────
  let list;
  phone.showList = (items, onChoose) => {
    list = {items, onChoose};
  };

  phone.player = {
    isVisible: name => Boolean(findView(name)),
    /** Taps the center of a view. Returns false if that isn't possible yet. */
    press: name => tap(findPressPoint(name)),
    /**
     * Taps twice. The app receives the second tap only when `nextText` is visible, as on a busy phone that renders the
     * result of the first tap before it handles the second one.
     */
    doubleTap(name, nextText) {
      const {view, point, obstacle} = findPressPoint(name);
      if (obstacle) return false;
      function touchAgain() {
        // By the time the busy app receives the second touch, the player has already lifted their finger.
        if (findView(nextText)) phone.touch(view, point, {duration: 0});
        else phone.later(touchAgain, 50);
      }
      phone.touch(view, point);
      phone.later(touchAgain, 50);
      return true;
    },
    /** Returns why a view can't be pressed, or undefined if it can. */
    getObstacle: name => findPressPoint(name).obstacle,
    focus: name => tap(findFieldPressPoint(name)),
    getFieldObstacle: name => findFieldPressPoint(name).obstacle,
    /** Returns whether the keyboard is open and types into this field. */
    hasFocus: name => phone.hasKeyboardFocus(findField(name)?.tag),
    /** Returns whether the whole field is visible between the status bar and the keyboard. */
    isFieldVisible(name) {
      const {y, height} = phone.getScreenBounds(findField(name).tag);
      return y >= phone.safeArea.top && y + height <= phone.screen.height - phone.getKeyboardHeight();
    },
    /** Replaces the text of a field and, if `submits`, presses the keyboard's submit key. */
    fill(name, text, submits) {
      const node = findField(name);
      if (!node) return false;
      if (submits && !hasSubmitKey(node)) {
        phone.reportError(`The iOS number pad for "${name}" has no submit key. Set \`returnKeyType\``);
      }
      const eventCount = (typedTexts.get(node.tag)?.eventCount ?? 0) + 1;
      typedTexts.set(node.tag, {text, eventCount});
      phone.emit(node.tag, 'topChange', {text, eventCount}, 'Discrete');
      if (!submits) return true;
      phone.emit(node.tag, 'topSubmitEditing', {text, eventCount}, 'Discrete');
      if (node.props.submitBehavior === 'blurAndSubmit') phone.fields[node.name].blur(node);
      return true;
    },
    /**
     * Returns the web view's HTML so that tests can run it in a browser. Returns undefined if the page was terminated.
     */
    getPageHtml() {
      const webView = findWebView();
      return terminatedWebViews.has(webView?.tag) ? undefined : webView?.props.newSource?.html;
    },
    /** Sends a message from the web view's page to the app. */
    postMessageFromPage: text => phone.emit(findWebView().tag, 'topMessage', {data: text}),
    /** Taps a text field on the web view's page. Returns false if that isn't possible yet. */
    pressFieldOfPage: () => tap(phone.findTouchPoint(findWebView())),
    isTypingIntoPage: () => phone.hasKeyboardFocus(findWebView()?.tag),
    lowerKeyboard: phone.lowerKeyboard,
    /** Simulates a server that redirects the web view's page. */
    redirectPage(url, {canGoBack = true} = {}) {
      const page = {url, title: '', canGoBack, canGoForward: false, lockIdentifier: 0, loading: true};
      phone.emit(findWebView().tag, 'topLoadingStart', page);
    },
    /**
     * Simulates the OS ending the web view's process, for example to free memory. The web view stays blank afterward.
     */
    terminatePage() {
      const {tag} = findWebView();
      terminatedWebViews.add(tag);
      phone.emit(tag, phone.isIOS ? 'topContentProcessDidTerminate' : 'topRenderProcessGone', {});
    },
    /** Chooses an item from the open native menu. Returns false if there is no such item. */
    choose(item) {
      const index = list?.items.indexOf(item) ?? -1;
      if (index < 0) return false;
      const {onChoose} = list;
      list = undefined;
      phone.later(() => onChoose(index));
      return true;
    },
    /**
     * Opens a URL from the web view's page, after a tap on a link or automatically. Returns false if no web view is
     * visible. Android doesn't report whether the link was tapped, or whether it's in a frame.
     */
    requestPageLoad(url, {isInFrame, isTouched}) {
      const webView = findWebView();
      if (!webView) return false;
      const iosDetails = {isTopFrame: !isInFrame, navigationType: isTouched ? 'click' : 'other'};
      const details = phone.isIOS ? iosDetails : {navigationType: 'other'};
      phone.emit(webView.tag, 'topShouldStartLoadWithRequest', {url, lockIdentifier: 1, ...details});
      return true;
    },
    /** Returns one line for each visible text view, text field, and labeled view. */
    getVisibleText: () =>
      getVisibleNodes()
        .filter(node => isText(node) || isField(node) || node.props.accessibilityLabel)
        .map(node => {
          const text = isText(node) && getTextContent(node);
          return text || getLabels(node)[0] || `[${node.props.placeholder}]`;
        })
        .join('\n'),
    /** Returns what a screen reader says for each element, such as "SAVE, button, disabled". */
    getSpokenTexts: () =>
      getAccessibilityElements(phone.getRootNodes()).map(node => {
        const {accessibilityRole, role = accessibilityRole, accessibilityState = {}} = node.props;
        const states = Object.keys(accessibilityState).filter(name => accessibilityState[name] === true);
        return [getSpokenLabel(node), role, ...states].filter(Boolean).join(', ');
      }),
    pressBack: () => phone.closeKeyboard() || phone.emitDeviceEvent('hardwareBackPress'),
    pullDownSheet: () => phone.pullDownSheet(),
    holdSheet: () => phone.holdSheet(),
    releaseSheet: () => phone.releaseSheet(),
    /** Going offline also ends the requests that are in progress. */
    setOnline(isOnline) {
      phone.isOnline = isOnline;
      if (!isOnline) phone.nodeApi.breakConnections();
      phone.emitDeviceEvent('netInfo.networkStatusDidChange', phone.networkState());
    },
    grantPermission: phone.grantPermission,
    delayEvents: phone.delayEvents,
    /** Simulates folding or unfolding a foldable phone. */
    resize: size => phone.resize(size),
    /** Simulates Android recreating the window, for example because the display size has changed. */
    recreateWindow: () => phone.recreateWindow(),
    /** Drags from the center of a view by {x, y}. Returns whether anything moves. */
    drag(name, {x = 0, y = 0}) {
      const {view, point} = findPressPoint(name);
      return Boolean(view) && phone.drag(point, {x, y});
    },
    /** Returns the color of the status bar's text: 'light' or 'dark'. */
    getStatusBarStyle: () => phone.getStatusBarStyle(),
    /** Taps the status bar. iOS then scrolls to the top if exactly one visible scroll view has `scrollsToTop`. */
    pressStatusBar() {
      const scrollViews = getVisibleNodes().filter(
        ({name, props}) => phone.scrollViews[name] && props.scrollsToTop !== false,
      );
      return phone.isIOS && scrollViews.length === 1 && phone.scrollByTouch(scrollViews[0].tag, {y: 0});
    },
    /** Returns where a view is on the screen, in points: {x, y, width, height}. */
    getBounds(name) {
      const node = findView(name) ?? findField(name);
      return node && phone.getScreenBounds(node.tag);
    },
    getFontSize: text =>
      getVisibleNodes().findLast(node => isText(node) && getTextContent(node) === text)?.props.fontSize,
    /**
     * Changes the phone's time zone. As in Hermes, this affects only `Intl.DateTimeFormat`. Dates keep the time zone
     * from when the app started.
     */
    setTimeZone: timeZone =>
      phone.later(() => {
        const {DateTimeFormat} = Intl;
        Intl.DateTimeFormat = class extends DateTimeFormat {
          constructor(languages, options) {
            super(languages, {timeZone, ...options});
          }
        };
      }),
    /** Opens another app or the home screen. */
    leave() {
      if (phone.isIOS) phone.setAppState('inactive');
      phone.setAppState('background');
    },
    /** Leaves the app long enough for iOS to suspend it: its tasks pause, and its connections end. */
    leaveUntilSuspended() {
      this.leave();
      // Waits until the app has handled the events of `leave`.
      phone.later(() => phone.later(phone.suspend));
    },
    return() {
      phone.resume();
      phone.setAppState('active');
    },
    /** Opens and closes Android's quick settings. The app stays active underneath. */
    changeQuickSettings() {
      for (const hasFocus of [false, true]) phone.emitDeviceEvent('appStateFocusChange', hasFocus);
    },
    leaveAppAndReturn() {
      this.leave();
      this.return();
    },
  };
};
