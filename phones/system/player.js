/** What the player sees and does. Of equal names the last one counts, which is on top. */
module.exports = phone => {
  const isText = ({name}) => name === 'RCTText' || name === 'RNSVGText';
  const isField = ({name}) => name.includes('TextInput');
  const textOf = ({name, props, children}) =>
    name === 'RCTRawText' ? String(props.text ?? '') : children.map(textOf).join('');
  /** What stands in the fields: only the phone knows it. */
  const typed = new Map();

  /** A screen covers those beneath it, unless it lets them shine through. */
  function uncovered(screens) {
    const covers = ({props}) => !/transparent/i.test(props.stackPresentation ?? '');
    return screens.slice(Math.max(0, screens.findLastIndex(covers)));
  }

  function visible(nodes = phone.topLevel()) {
    return nodes.flatMap(node => {
      const {display, activityState} = node.props;
      if (display === 'none' || activityState === 0) return [];
      const children = node.name === 'RNSScreenStack' ? uncovered(node.children) : node.children;
      return [node, ...visible(children)];
    });
  }

  const namesOf = ({props}) => [props.accessibilityLabel, props['aria-label'], props.testID];
  const isCalled = name => node =>
    namesOf(node).includes(name) || ((isText(node) || node.props.onClick) && textOf(node) === name);
  const find = name => visible().findLast(isCalled(name));
  const findField = name =>
    visible().findLast(node => isField(node) && [...namesOf(node), node.props.placeholder].includes(name));

  const tabBarHeight = 56 + phone.safeArea.bottom;
  const pathTo = (node, nodes = phone.topLevel()) => {
    for (const one of nodes) {
      if (one === node) return [one];
      const rest = pathTo(node, one.children);
      if (rest.length) return [one, ...rest];
    }
    return [];
  };

  const webView = () => visible().findLast(({name}) => name === 'RNCWebView');

  /** What the system offers in a list of its own, above the client. */
  let list;
  phone.showList = (items, answer) => (list = {items, answer});

  phone.player = {
    sees: name => Boolean(find(name)),
    /** Not before the button can be pressed. */
    press(name) {
      const node = find(name);
      const state = visible().findLast(one => one.props.accessibilityState && isCalled(name)(one));
      if (!node || state?.props.accessibilityState.disabled) return false;
      const place = {pageX: 10, pageY: 10, locationX: 10, locationY: 10, screenX: 10, screenY: 10};
      const touch = {...place, identifier: 0, force: 0, target: node.tag, timestamp: phone.now()};
      const tell = (event, touches) => {
        const payload = {...touch, touches, targetTouches: touches, changedTouches: [touch]};
        phone.emit(node.tag, event, payload, 'Discrete');
      };
      tell('topTouchStart', [touch]);
      phone.later(() => tell('topTouchEnd', []), 100);
      return true;
    },
    focus(name) {
      const node = findField(name);
      if (node) phone.fields[node.name].focus(node);
      return Boolean(node);
    },
    putKeyboardAway: () => phone.putKeyboardAway(),
    isTyping: () => phone.keyboardHeight() > 0,
    /** Whether the page of this field ends where the keyboard begins; it may stand above the bar with the tabs. */
    isClear(name) {
      const rooms = [0, tabBarHeight].map(below => phone.keyboardHeight() - below);
      const roomIn = ({props, animated}) => ({...props, ...animated}).paddingBottom;
      return pathTo(findField(name)).some(node => rooms.includes(roomIn(node)));
    },
    /** Replaces what stands in a field, and presses the keyboard's last key if `submits`. */
    fill(name, text, submits) {
      const node = findField(name);
      if (!node) return false;
      const eventCount = (typed.get(node.tag) ?? 0) + 1;
      typed.set(node.tag, eventCount);
      const events = ['topChange', ...(submits ? ['topSubmitEditing'] : [])];
      for (const event of events) phone.emit(node.tag, event, {text, eventCount}, 'Discrete');
      if (submits && node.props.submitBehavior === 'blurAndSubmit') phone.fields[node.name].blur(node);
      return true;
    },
    /** The text of the page that a web view shows, for a browser to run it. */
    readPage: () => webView()?.props.newSource?.html,
    /** What that page posts to the client. */
    sendFromPage: text => phone.emit(webView().tag, 'topMessage', {data: text}),
    /** A server leads the page elsewhere. */
    redirectPage(url) {
      const page = {url, title: '', canGoBack: true, canGoForward: false, lockIdentifier: 0, loading: true};
      phone.emit(webView().tag, 'topLoadingStart', page);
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
    askToLoad(url, {isInFrame, isTouched}) {
      const view = webView();
      const details = {isTopFrame: !isInFrame, navigationType: isTouched ? 'click' : 'other'};
      const request = {url, lockIdentifier: 1, ...(phone.isIOS ? details : {navigationType: 'other'})};
      if (view) phone.emit(view.tag, 'topShouldStartLoadWithRequest', request);
      return Boolean(view);
    },
    /** A line for each text, field and named picture, from the top of the screen. */
    describe: () =>
      visible()
        .filter(node => isText(node) || isField(node) || node.props.accessibilityLabel)
        .map(node => (isText(node) && textOf(node)) || namesOf(node)[0] || `[${node.props.placeholder}]`)
        .join('\n'),
    pressBack: () => phone.send('hardwareBackPress'),
    setOnline(isOnline) {
      phone.isOnline = isOnline;
      phone.send('netInfo.networkStatusDidChange', phone.networkState());
    },
    allow: phone.allow,
    /** The player unfolds the phone or folds it. */
    resize: size => phone.resize(size),
    /** The size of the text with this name. */
    fontSizeOf: name => visible().findLast(node => isText(node) && textOf(node) === name)?.props.fontSize,
    /** The player looks at something else and comes back. */
    leaveAndReturn() {
      const states = [...(phone.isIOS ? ['inactive'] : []), 'background', 'active'];
      for (const state of states) phone.send('appStateDidChange', {app_state: state});
    },
  };
};
