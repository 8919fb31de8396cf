/** With react-native-safe-area-context, which says what the system's bars cover. */
module.exports = phone => {
  const {
    safeArea: insets,
    screen: {width, height},
  } = phone;
  // Android has none until it has laid out the window, for which the client may be too fast.
  const metrics = phone.isIOS ? {insets, frame: {x: 0, y: 0, width, height}} : null;
  let held;
  /** No modal opens from a sheet that a finger holds, nor any other afterwards. One that is to close leaves its picture. */
  const checkGrip = node => {
    if (held && isModal(node)) phone.reportError('A modal comes or goes while a finger holds a sheet');
  };
  const screen = {
    appears(node, emit) {
      checkGrip(node);
      emit('topWillAppear');
      emit('topAppear');
    },
    disappears: checkGrip,
  };

  /** On iOS it joins the window when it comes, if there is one then, and is never raised: a later modal lies above it. */
  const unseen = new Set();
  const isModal = ({name, props}) =>
    name.endsWith('Screen') &&
    props.activityState !== 0 &&
    !['push', undefined].includes(props.stackPresentation);
  phone.isOverlayHidden = ({tag, name}) => {
    if (name !== 'RNSFullWindowOverlay') return false;
    const modals = [...phone.mountedNodes.values()].filter(isModal);
    return unseen.has(tag) || modals.some(modal => phone.getMountOrder(modal.tag) > phone.getMountOrder(tag));
  };
  const overlay = {appears: ({tag}) => phone.appState === 'background' && unseen.add(tag)};

  const isStack = ({name}) => /^RNSScreen(Stack|Container|NavigationContainer)$/.test(name);
  const stackIn = node => (isStack(node) ? node : node.children.map(stackIn).findLast(Boolean));
  const inFront = ({name, children}) =>
    name === 'RNSScreenStack'
      ? children.findLast(child => !isModal(child))
      : (children.find(({props}) => props.activityState === 2) ?? children.at(-1));
  /** The innermost one in front that says anything. */
  const clockIn = node => {
    const stack = stackIn(node);
    return (stack && clockIn(inFront(stack))) ?? node.props.statusBarStyle;
  };
  /**
   * What iPhones draw the clock in. They ask the topmost modal that fills the screen, else the lowest stack. Beneath a sheet
   * that screen answers without a look at those inside it, and whoever says nothing goes by the phone's own appearance.
   */
  phone.clockOfScreens = () => {
    const modals = [...phone.mountedNodes.values()].filter(isModal);
    const asked =
      modals.findLast(({props}) => props.stackPresentation === 'fullScreenModal') ??
      inFront(stackIn({children: phone.getRootNodes()}));
    const isBeneathSheet = modals.length > 0 && modals.at(-1) !== asked;
    return (isBeneathSheet ? asked.props.statusBarStyle : clockIn(asked)) ?? 'dark';
  };

  const topSheet = () => [...phone.mountedNodes.values()].findLast(node => phone.layout.isSheet(node));
  /** A finger pulls it down halfway … */
  phone.holdSheet = () => {
    held = topSheet();
    phone.emit(held.tag, 'topWillDisappear');
  };
  /** … and lets it go back up. */
  phone.releaseSheet = () => {
    phone.emit(held.tag, 'topGestureCancel');
    held = undefined;
  };

  /** A finger pulls down the topmost sheet, which the client may refuse. Answers whether there is one. */
  phone.pullDownSheet = () => {
    const sheet = topSheet();
    if (!sheet) return false;
    const {preventNativeDismiss, gestureEnabled = true} = sheet.props;
    const goes = gestureEnabled && !preventNativeDismiss;
    if (goes) {
      phone.emit(sheet.tag, 'topWillDisappear');
      phone.emit(sheet.tag, 'topDismissed', {dismissCount: 1});
    } else phone.emit(sheet.tag, 'topGestureCancel');
    if (preventNativeDismiss) phone.emit(sheet.tag, 'topNativeDismissCancelled', {dismissCount: 1});
    return true;
  };

  /** From version 26 on, a finger that moves across takes a screen aside, wherever nothing else moves with it. */
  phone.swipeBack = path => {
    const screen = path
      .map(tag => phone.mountedNodes.get(tag))
      .find(node => node.name === 'RNSScreen' && (node.props.stackPresentation ?? 'push') === 'push');
    const stack = screen && phone.mountedNodes.get(phone.getParentTag(screen.tag));
    const {gestureEnabled = true, fullScreenSwipeEnabled} = screen?.props ?? {};
    const goes =
      stack?.name === 'RNSScreenStack' &&
      stack.children[0] !== screen &&
      gestureEnabled &&
      fullScreenSwipeEnabled !== 'false';
    if (goes) phone.emit(screen.tag, 'topDismissed', {dismissCount: 1});
    return Boolean(goes);
  };

  return {
    modules: {
      RNSModule: {},
      RNCSafeAreaContext: {getConstants: () => ({initialWindowMetrics: metrics})},
    },
    views: {RNSScreen: screen, RNSModalScreen: screen, RNSFullWindowOverlay: overlay},
  };
};
