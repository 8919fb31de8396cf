const {isField, isText, getTextContent} = require('./nodes');

/** What the player sees and does. Of equal names the last one counts, which is on top. */
module.exports = phone => {
  /** What stands in the fields: only the phone knows it. */
  const typed = new Map();

  phone.getFieldText = ({tag, props}) => props.text ?? typed.get(tag)?.text;

  /** A screen covers those beneath it, unless it lets them shine through. Of what lies beneath a sheet a strip is left. */
  phone.getUncoveredChildren = ({name, children}, {hasStrips = false} = {}) => {
    if (name !== 'RNSScreenStack') return children;
    const covers = screen =>
      !/transparent/i.test(screen.props.stackPresentation ?? '') &&
      !(hasStrips && phone.layout.isSheet(screen));
    return children.slice(Math.max(0, children.findLastIndex(covers)));
  };

  const isShown = node => {
    const {display, activityState} = node.props;
    return display !== 'none' && activityState !== 0 && !phone.isOverlayHidden(node);
  };
  const visible = (nodes = phone.getRootNodes()) =>
    nodes.filter(isShown).flatMap(node => [node, ...visible(phone.getUncoveredChildren(node))]);

  const namesOf = ({props}) => [props.accessibilityLabel, props['aria-label'], props.testID];
  const isCalled = name => node =>
    namesOf(node).includes(name) || ((isText(node) || node.props.onClick) && getTextContent(node) === name);
  const find = name => visible().findLast(isCalled(name));
  const findField = name =>
    visible().findLast(node => isField(node) && [...namesOf(node), node.props.placeholder].includes(name));

  /** Each system knows the half of it. */
  const isForEars = ({props}) =>
    phone.isIOS
      ? !props.accessibilityElementsHidden
      : props.importantForAccessibility !== 'no-hide-descendants';
  /** Android's reader stops at whatever can be pressed. */
  const isRead = node =>
    isText(node) || isField(node) || node.props.accessible || (!phone.isIOS && node.props.focusable);
  const spokenTextOf = node =>
    node.props.accessibilityLabel ??
    (isText(node)
      ? getTextContent(node)
      : node.children.filter(isForEars).map(spokenTextOf).filter(Boolean).join(' '));
  const read = nodes =>
    nodes
      .filter(node => isShown(node) && isForEars(node))
      .flatMap(node => (isRead(node) ? [node] : read(phone.getUncoveredChildren(node))));

  /** An iPhone's number pads have none, but a bar with one above them for a field that names it. */
  const hasLastKey = ({props: {keyboardType = '', returnKeyType = 'default'}}) =>
    !phone.isIOS || !/pad$|numeric/.test(keyboardType) || returnKeyType !== 'default';

  const webView = () => visible().findLast(({name}) => name === 'RNCWebView');
  const endedPages = new Set();

  /** What the system offers in a list of its own, above the client. */
  let list;
  phone.showList = (items, answer) => (list = {items, answer});

  function isDisabled({tag, props}) {
    if (props.accessibilityState) return Boolean(props.accessibilityState.disabled);
    const around = phone.shown.get(phone.getParentTag(tag));
    return Boolean(around) && isDisabled(around);
  }
  /** Of equal names one that is in sight, else the last, to which a page is scrolled. */
  function reach(name) {
    const all = visible().filter(isCalled(name)).reverse();
    const called = all.filter(node => !isDisabled(node));
    if (!called.length) return {obstacle: all.length ? 'it is disabled' : 'it is nowhere'};
    const inSight = called.map(node => phone.findTouchPoint(node, {scrolls: false})).find(({found}) => found);
    return inSight ?? phone.findTouchPoint(called[0]);
  }

  function reachField(name) {
    const node = findField(name);
    return node ? phone.findTouchPoint(node) : {obstacle: 'it is nowhere'};
  }

  /** No finger keeps quite still. */
  const trembling = {x: 3, y: 3};
  /** What React Native hears of a finger that comes down there, moves by so much, and leaves or is taken for something else. */
  phone.touch = (node, point, {by = trembling, isTaken = false, lasts = 100} = {}) => {
    const {x: left, y: top} = phone.getBounds(node.tag, {isWholeScreen: true});
    const inWindow = phone.getBounds(node.tag);
    const fingerAt = ({x, y}) => ({
      pageX: x - left + inWindow.x,
      pageY: y - top + inWindow.y,
      locationX: x - left,
      locationY: y - top,
      screenX: x,
      screenY: y,
      identifier: 0,
      force: 0,
      target: node.tag,
      timestamp: phone.now(),
    });
    const tell = (event, {isDown, x = 0, y = 0}) => {
      const finger = fingerAt({x: point.x + x, y: point.y + y});
      const touches = isDown ? [finger] : [];
      const payload = {...finger, touches, targetTouches: touches, changedTouches: [finger]};
      phone.emit(node.tag, event, payload, 'Discrete');
    };
    tell('topTouchStart', {isDown: true});
    if (isTaken) return tell('topTouchCancel', {isDown: false});
    let isLost = false;
    phone.later(() => {
      isLost = phone.isTouchIntercepted(node);
      tell('topTouchMove', {isDown: true, ...by});
    }, lasts / 2);
    phone.later(() => tell('topTouchEnd', {isDown: false, ...by}), lasts);
    const field = by === trembling && phone.fields[node.name];
    if (field) phone.later(() => isLost || field.touched(node), lasts);
  };
  function touchIf({found, point, obstacle}) {
    if (!obstacle) phone.touch(found, point);
    return !obstacle;
  }

  phone.player = {
    sees: name => Boolean(find(name)),
    /** Touches the middle of it, if a finger can. */
    press: name => touchIf(reach(name)),
    /** Of two taps a busy phone hands on the second late: when it has drawn what the first has led to. */
    pressTwice(name, ledTo) {
      const {found, point, obstacle} = reach(name);
      if (obstacle) return false;
      // That finger has left long before.
      const touchLate = () =>
        find(ledTo) ? phone.touch(found, point, {lasts: 0}) : phone.later(touchLate, 50);
      phone.touch(found, point);
      phone.later(touchLate, 50);
      return true;
    },
    /** What keeps a finger from it. */
    getObstacle: name => reach(name).obstacle,
    focus: name => touchIf(reachField(name)),
    getFieldObstacle: name => reachField(name).obstacle,
    /** Whether what is typed now goes into this field. */
    hasFocus: name => phone.hasKeyboardFocus(findField(name)?.tag),
    /** Whether all of this field can be seen above the keyboard. */
    isFieldVisible(name) {
      const {y, height} = phone.getBounds(findField(name).tag, {isWholeScreen: true});
      return y >= phone.safeArea.top && y + height <= phone.screen.height - phone.keyboardHeight();
    },
    /** Replaces what stands in a field, and presses the keyboard's last key if `submits`. */
    fill(name, text, submits) {
      const node = findField(name);
      if (!node) return false;
      if (submits && !hasLastKey(node))
        phone.reportError(`An iPhone's numbers have no key that ends "${name}"`);
      const eventCount = (typed.get(node.tag)?.eventCount ?? 0) + 1;
      typed.set(node.tag, {text, eventCount});
      const events = ['topChange', ...(submits ? ['topSubmitEditing'] : [])];
      for (const event of events) phone.emit(node.tag, event, {text, eventCount}, 'Discrete');
      if (submits && node.props.submitBehavior === 'blurAndSubmit') phone.fields[node.name].blur(node);
      return true;
    },
    /** The text of the page that a web view shows, for a browser to run it. */
    getPageHtml: () => (endedPages.has(webView()?.tag) ? undefined : webView()?.props.newSource?.html),
    /** What that page posts to the client. */
    postMessageFromPage: text => phone.emit(webView().tag, 'topMessage', {data: text}),
    /** The player touches a field of that page, if a finger can. */
    pressFieldOfPage: () => touchIf(phone.findTouchPoint(webView())),
    isTypingIntoPage: () => phone.hasKeyboardFocus(webView()?.tag),
    lowerKeyboard: phone.lowerKeyboard,
    /** A server leads the page elsewhere. */
    redirectPage(url, {canGoBack = true} = {}) {
      const page = {url, title: '', canGoBack, canGoForward: false, lockIdentifier: 0, loading: true};
      phone.emit(webView().tag, 'topLoadingStart', page);
    },
    /** The system ends the page that a web view shows, whose view is of no use afterwards. */
    terminatePage() {
      const {tag} = webView();
      endedPages.add(tag);
      phone.emit(tag, phone.isIOS ? 'topContentProcessDidTerminate' : 'topRenderProcessGone', {});
    },
    /** Takes an item of the list that the system shows. */
    choose(item) {
      const position = list?.items.indexOf(item) ?? -1;
      if (position < 0) return false;
      const {answer} = list;
      list = undefined;
      phone.later(() => answer(position));
      return true;
    },
    /** What the page that a web view shows is led to. Android tells neither touches nor frames apart. */
    requestPageLoad(url, {isInFrame, isTouched}) {
      const view = webView();
      const details = {isTopFrame: !isInFrame, navigationType: isTouched ? 'click' : 'other'};
      const request = {url, lockIdentifier: 1, ...(phone.isIOS ? details : {navigationType: 'other'})};
      if (view) phone.emit(view.tag, 'topShouldStartLoadWithRequest', request);
      return Boolean(view);
    },
    /** A line for each text, field and named picture, from the top of the screen. */
    getVisibleText: () =>
      visible()
        .filter(node => isText(node) || isField(node) || node.props.accessibilityLabel)
        .map(
          node => (isText(node) && getTextContent(node)) || namesOf(node)[0] || `[${node.props.placeholder}]`,
        )
        .join('\n'),
    /** What a screen reader says of each thing that it stops at, from the top of the screen. */
    getSpokenTexts: () =>
      read(phone.getRootNodes()).map(node => {
        const {accessibilityRole, role = accessibilityRole, accessibilityState = {}} = node.props;
        const states = Object.keys(accessibilityState).filter(name => accessibilityState[name] === true);
        return [spokenTextOf(node), role, ...states].filter(Boolean).join(', ');
      }),
    /** It closes the keyboard first. */
    pressBack: () => phone.closeKeyboard() || phone.emitDeviceEvent('hardwareBackPress'),
    pullDownSheet: () => phone.pullDownSheet(),
    holdSheet: () => phone.holdSheet(),
    releaseSheet: () => phone.releaseSheet(),
    /** With the network goes what was under way. */
    setOnline(isOnline) {
      phone.isOnline = isOnline;
      if (!isOnline) phone.nodeApi.breakConnections();
      phone.emitDeviceEvent('netInfo.networkStatusDidChange', phone.networkState());
    },
    grantPermission: phone.grantPermission,
    /** For so long the client hears of nothing that the player does, in milliseconds; then of all at once. */
    delayEvents: phone.delayEvents,
    /** The player unfolds the phone or folds it. */
    resize: size => phone.resize(size),
    /** As Android does for another display size. */
    recreateWindow: () => phone.recreateWindow(),
    /** A finger comes down in the middle of it and moves by so much. Answers whether anything goes with it. */
    drag(name, {x = 0, y = 0}) {
      const {found, point} = reach(name);
      return Boolean(found) && phone.drag(point, {x, y});
    },
    /** What the status bar's texts are: light or dark. */
    clock: () => phone.clock(),
    /** On an iPhone it takes the page back to its top, if only one would go. */
    pressStatusBar() {
      const pages = visible().filter(
        ({name, props}) => phone.scrollViews[name] && props.scrollsToTop !== false,
      );
      return phone.isIOS && pages.length === 1 && phone.scrollByTouch(pages[0].tag, {y: 0});
    },
    /** Where it is on the screen, in points: {x, y, width, height}. */
    getBounds(name) {
      const node = find(name) ?? findField(name);
      return node && phone.getBounds(node.tag, {isWholeScreen: true});
    },
    /** The size of the text with this name. */
    fontSizeOf: name =>
      visible().findLast(node => isText(node) && getTextContent(node) === name)?.props.fontSize,
    /** Only the system's clock follows the player: the engine's dates stay where the client began. */
    setTimeZone: timeZone =>
      phone.later(() => {
        const {DateTimeFormat} = Intl;
        Intl.DateTimeFormat = class extends DateTimeFormat {
          constructor(languages, options) {
            super(languages, {timeZone, ...options});
          }
        };
      }),
    /** The player looks at something else … */
    leave() {
      if (phone.isIOS) phone.setAppState('inactive');
      phone.setAppState('background');
    },
    /** … for so long that an iPhone lets the client rest: nothing goes on in it, and its connections break. */
    leaveUntilSuspended() {
      this.leave();
      phone.later(() => phone.later(phone.suspend));
    },
    /** … and comes back. */
    return() {
      phone.resume();
      phone.setAppState('active');
    },
    /** Android's quick settings lie above the client, which goes on. */
    changeQuickSettings() {
      for (const hasFocus of [false, true]) phone.emitDeviceEvent('appStateFocusChange', hasFocus);
    },
    leaveAndReturn() {
      this.leave();
      this.return();
    },
  };
};
