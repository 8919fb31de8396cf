/** Simulates react-native-screens and react-native-safe-area-context. */
module.exports = phone => {
  const {
    safeArea: insets,
    screen: {width, height},
  } = phone;
  // On Android, the app starts before the window is laid out, so there are no metrics yet.
  const initialWindowMetrics = phone.isIOS ? {insets, frame: {x: 0, y: 0, width, height}} : null;

  const isModal = ({name, props}) =>
    name.endsWith('Screen') &&
    props.activityState !== 0 &&
    !['push', undefined].includes(props.stackPresentation);
  const getOpenModals = () => [...phone.mountedNodes.values()].filter(isModal);

  // ── Sheets ────────────────────────────────────────────────────────────────────────────────────────────────────
  const getTopSheet = () => [...phone.mountedNodes.values()].findLast(node => phone.layout.isSheet(node));
  let heldSheet;
  /** Starts pulling the top sheet down. */
  phone.holdSheet = () => {
    heldSheet = getTopSheet();
    phone.emit(heldSheet.tag, 'topWillDisappear');
  };
  /** Lets go of the sheet, which moves back up. */
  phone.releaseSheet = () => {
    phone.emit(heldSheet.tag, 'topGestureCancel');
    heldSheet = undefined;
  };

  /**
   * Reports an error if a modal opens or closes while the player holds a sheet. iOS would then show no more modals, or
   * keep showing a frozen image of the closed one.
   */
  const checkHeldSheet = node => {
    if (heldSheet && isModal(node)) {
      phone.reportError('A modal opened or closed while the player was pulling a sheet down');
    }
  };

  /** Pulls the top sheet down, which closes it unless the app prevents this. Returns false if no sheet is open. */
  phone.pullDownSheet = () => {
    const sheet = getTopSheet();
    if (!sheet) return false;
    const {preventNativeDismiss, gestureEnabled = true} = sheet.props;
    if (gestureEnabled && !preventNativeDismiss) {
      phone.emit(sheet.tag, 'topWillDisappear');
      phone.emit(sheet.tag, 'topDismissed', {dismissCount: 1});
      return true;
    }
    phone.emit(sheet.tag, 'topGestureCancel');
    if (preventNativeDismiss) phone.emit(sheet.tag, 'topNativeDismissCancelled', {dismissCount: 1});
    return true;
  };

  // ── Back swipe ────────────────────────────────────────────────────────────────────────────────────────────────
  /**
   * Swipes from left to right, and returns whether this closes the touched screen. Since iOS 26, the swipe can start
   * anywhere on the screen. `path` lists the tags of the touched views, from the inside out.
   */
  phone.swipeBack = path => {
    const screen = path
      .map(tag => phone.mountedNodes.get(tag))
      .find(node => node.name === 'RNSScreen' && (node.props.stackPresentation ?? 'push') === 'push');
    if (!screen) return false;
    const stack = phone.mountedNodes.get(phone.getParentTag(screen.tag));
    const hasPreviousScreen = stack?.name === 'RNSScreenStack' && stack.children[0] !== screen;
    if (!hasPreviousScreen) return false;
    const {gestureEnabled = true, fullScreenSwipeEnabled} = screen.props;
    if (!gestureEnabled || fullScreenSwipeEnabled === 'false') return false;
    phone.emit(screen.tag, 'topDismissed', {dismissCount: 1});
    return true;
  };

  // ── Overlays ──────────────────────────────────────────────────────────────────────────────────────────────────
  /**
   * Overlays that were mounted while the app was in the background. iOS never shows them, because there was no window
   * to add them to.
   */
  const overlaysWithoutWindow = new Set();
  /** Returns whether an iOS overlay is invisible, because it was mounted in the background or a modal covers it. */
  phone.isOverlayHidden = ({tag, name}) => {
    if (name !== 'RNSFullWindowOverlay') return false;
    if (overlaysWithoutWindow.has(tag)) return true;
    return getOpenModals().some(modal => phone.getMountOrder(modal.tag) > phone.getMountOrder(tag));
  };

  // ── Status bar ────────────────────────────────────────────────────────────────────────────────────────────────
  const isScreenContainer = ({name}) => /^RNSScreen(Stack|Container|NavigationContainer)$/.test(name);
  const findScreenContainer = node =>
    isScreenContainer(node) ? node : node.children.map(findScreenContainer).findLast(Boolean);
  const getFrontScreen = ({name, children}) => {
    if (name === 'RNSScreenStack') return children.findLast(child => !isModal(child));
    return children.find(({props}) => props.activityState === 2) ?? children.at(-1);
  };
  /** Returns the style of the innermost visible screen that sets one. */
  const findStatusBarStyle = screen => {
    const container = findScreenContainer(screen);
    const innerStyle = container && findStatusBarStyle(getFrontScreen(container));
    return innerStyle ?? screen.props.statusBarStyle;
  };
  /**
   * Returns the style of the iOS status bar. The top full-screen modal sets it or, if there is none, the root screen.
   * While a sheet covers that screen, iOS ignores the styles of the screens inside it.
   */
  phone.getStatusBarStyleOfScreens = () => {
    const modals = getOpenModals();
    const screen =
      modals.findLast(({props}) => props.stackPresentation === 'fullScreenModal') ??
      getFrontScreen(findScreenContainer({children: phone.getRootNodes()}));
    const isBehindSheet = modals.length > 0 && modals.at(-1) !== screen;
    const style = isBehindSheet ? screen.props.statusBarStyle : findStatusBarStyle(screen);
    return style ?? 'dark';
  };

  const screenView = {
    appears(node, emit) {
      checkHeldSheet(node);
      emit('topWillAppear');
      emit('topAppear');
    },
    disappears: checkHeldSheet,
  };
  const overlayView = {
    appears({tag}) {
      if (phone.appState === 'background') overlaysWithoutWindow.add(tag);
    },
  };
  return {
    modules: {
      RNSModule: {},
      RNCSafeAreaContext: {getConstants: () => ({initialWindowMetrics})},
    },
    views: {RNSScreen: screenView, RNSModalScreen: screenView, RNSFullWindowOverlay: overlayView},
  };
};
