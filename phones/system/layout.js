const {transformPoint, identity, getMatrixToParent, createTranslation, multiply} = require('./transforms');

/**
 * Computes where views are on the screen, and sends layout, inset, and scroll events to the app. Yoga calculates each
 * view's frame in its parent. This file adds transforms and scroll offsets.
 */
module.exports = phone => {
  const {screen, safeArea, isIOS, nodeApi, mountedNodes} = phone;
  const layout = nodeApi.createLayout({screen, safeArea, isIOS});
  const {getFrame} = layout;
  const emptyFrame = {x: 0, y: 0, width: 0, height: 0};
  const noOffset = {x: 0, y: 0};
  const noInsets = {top: 0, right: 0, bottom: 0, left: 0};
  const scrollOffsets = new Map();

  let isLayoutCurrent = false;
  let areEventsScheduled = false;
  /** Must be called after each change to the view tree, a style, or the screen size. */
  phone.invalidateLayout = () => {
    isLayoutCurrent = false;
    if (!areEventsScheduled) phone.later(emitLayoutEvents);
    areEventsScheduled = true;
  };
  function updateLayout() {
    if (isLayoutCurrent) return;
    isLayoutCurrent = true;
    layout.calculate(phone.getRootNodes());
  }

  // ── Positions ─────────────────────────────────────────────────────────────────────────────────────────────────
  const getCurrentProps = ({props, animated}) => (animated ? {...props, ...animated} : props);

  /**
   * Returns the matrix that converts a view's coordinates to those of its window or, with `toScreen`, of the whole
   * screen. Returns undefined for views without a layout. `isTransformed: false` ignores transforms and scroll offsets.
   */
  function getMatrix(tag, {toScreen = false, isTransformed = true}) {
    let matrix = identity;
    for (let currentTag = tag; currentTag !== undefined; currentTag = phone.getParentTag(currentTag)) {
      const node = mountedNodes.get(currentTag);
      const frame = getFrame(currentTag);
      if (!node || !frame) return undefined;
      const isWindow = node.name === 'RNSFullWindowOverlay' || (layout.isSheet(node) && !toScreen);
      if (isWindow) return matrix;
      if (!isTransformed) {
        matrix = multiply(createTranslation(frame.x, frame.y), matrix);
        continue;
      }
      matrix = multiply(getMatrixToParent(getCurrentProps(node), frame), matrix);
      const {x, y} = scrollOffsets.get(phone.getParentTag(currentTag)) ?? noOffset;
      if (x || y) matrix = multiply(createTranslation(-x, -y), matrix);
    }
    return matrix;
  }

  /** Returns the smallest rectangle around a view, in its window. Takes the options of `getMatrix`. */
  function getBounds(tag, options = {}) {
    updateLayout();
    const matrix = getMatrix(tag, options);
    if (!matrix) return emptyFrame;
    const {width, height} = getFrame(tag);
    const corners = [
      {x: 0, y: 0},
      {x: width, y: 0},
      {x: 0, y: height},
      {x: width, y: height},
    ].map(corner => transformPoint(matrix, corner));
    const xs = corners.map(({x}) => x);
    const ys = corners.map(({y}) => y);
    const [left, top] = [Math.min(...xs), Math.min(...ys)];
    return {x: left, y: top, width: Math.max(...xs) - left, height: Math.max(...ys) - top};
  }
  const getScreenBounds = tag => getBounds(tag, {toScreen: true});

  /**
   * Returns whether a view is attached to a window. Views in inactive tabs, in covered screens, and behind a
   * full-screen modal aren't.
   */
  function isInWindow(tag) {
    const fullScreenModal = [...mountedNodes.values()].findLast(
      ({name, props}) => name === 'RNSModalScreen' && props.stackPresentation === 'fullScreenModal',
    );
    for (let currentTag = tag; currentTag !== undefined; currentTag = phone.getParentTag(currentTag)) {
      const node = mountedNodes.get(currentTag);
      if (node === fullScreenModal || node.name === 'RNSFullWindowOverlay') return true;
      if (node.props.activityState === 0) return false;
      const parent = mountedNodes.get(phone.getParentTag(currentTag));
      if (parent && !phone.getUncoveredChildren(parent, {includesBehindSheets: true}).includes(node)) {
        return false;
      }
    }
    return !fullScreenModal;
  }

  // ── Layout events ─────────────────────────────────────────────────────────────────────────────────────────────
  const reportedFrames = new Map();
  function emitLayoutEvents() {
    areEventsScheduled = false;
    updateLayout();
    for (const [tag, {name, props}] of mountedNodes) {
      const frame = getFrame(tag);
      if (!frame) continue;
      const previousFrame = reportedFrames.get(tag);
      reportedFrames.set(tag, frame);
      if (props.onLayout && previousFrame !== frame) phone.emit(tag, 'topLayout', {layout: {...frame}});
      const hasShrunk = previousFrame && frame.height < previousFrame.height;
      if (phone.scrollViews[name] && hasShrunk) phone.scrollToFocusedField();
      if (name === 'RNCSafeAreaProvider' && (!isIOS || isInWindow(tag))) emitInsets(tag, getInsets(tag));
    }
    if (isIOS) updateScrollPositions();
    else phone.later(updateScrollPositions);
  }

  const reportedInsets = new Map();
  function emitInsets(tag, insets) {
    if (isShallowEqual(insets, reportedInsets.get(tag))) return;
    reportedInsets.set(tag, insets);
    phone.emit(tag, 'topInsetsChange', {insets: {...insets}, frame: getBounds(tag)});
  }

  const isShallowEqual = (first, second) => Object.keys(first).every(name => first[name] === second?.[name]);

  /** Returns how far the system bars cover each edge of a view. */
  function getInsets(tag) {
    const {x, y, width, height} = getBounds(tag, {toScreen: true, isTransformed: false});
    const getOverlap = (inset, distanceToEdge) => Math.max(0, inset - Math.max(0, distanceToEdge));
    return {
      top: getOverlap(safeArea.top, y),
      right: getOverlap(safeArea.right, screen.width - x - width),
      bottom: getOverlap(safeArea.bottom, screen.height - y - height),
      left: getOverlap(safeArea.left, x),
    };
  }

  /**
   * Updates all safe area providers. iOS does this after the keyboard has moved, with insets of 0 for detached views.
   */
  phone.measureInsets = () => {
    for (const [tag, {name}] of mountedNodes) {
      if (name === 'RNCSafeAreaProvider') emitInsets(tag, isInWindow(tag) ? getInsets(tag) : noInsets);
    }
  };

  // ── Scrolling ─────────────────────────────────────────────────────────────────────────────────────────────────
  const clamp = (min, value, max) => Math.max(min, Math.min(value, max));
  /** Returns the frames of a scroll view and of its content. */
  const getScrollFrames = tag => ({
    viewport: getFrame(tag),
    content: getFrame(mountedNodes.get(tag).children.at(-1)?.tag) ?? emptyFrame,
  });
  const clampOffset = ({x, y}, {viewport, content}) => ({
    x: clamp(0, x, Math.max(0, content.width - viewport.width)),
    y: clamp(0, y, Math.max(0, content.height - viewport.height)),
  });

  /** Scrolls to an offset, which may have only `x` or `y`. Returns whether the position changed. */
  function scrollTo(tag, target, {events = ['topScroll'], isClamped = true} = {}) {
    updateLayout();
    const previousOffset = scrollOffsets.get(tag) ?? noOffset;
    const {viewport, content} = getScrollFrames(tag);
    const targetOffset = {...previousOffset, ...target};
    const offset = isClamped ? clampOffset(targetOffset, {viewport, content}) : targetOffset;
    if (isShallowEqual(offset, previousOffset)) return false;
    scrollOffsets.set(tag, offset);
    const details = {
      contentOffset: offset,
      contentInset: noInsets,
      contentSize: {width: content.width, height: content.height},
      layoutMeasurement: {width: viewport.width, height: viewport.height},
      zoomScale: 1,
      // Android sets this so that a scroll event doesn't cancel the current press.
      ...(!isIOS && {responderIgnoreScroll: true}),
    };
    for (const event of events) phone.emit(tag, event, details);
    return true;
  }

  /**
   * When the page stops moving, as a `phone.now()` timestamp. Taps wait until then, because touching a moving scroll
   * view only stops it.
   */
  let scrollEndTime = 0;
  phone.isPageMoving = () => phone.now() < scrollEndTime;
  /**
   * Scrolls in six steps, as a touch does so that animations can follow. Returns false if the scroll view can't move.
   * `detectsShaking` reports an error if the scroll view itself changes its position on the screen.
   */
  function scrollByTouch(tag, target, {detectsShaking = false} = {}) {
    updateLayout();
    const {x, y} = scrollOffsets.get(tag) ?? noOffset;
    const end = clampOffset({x, y, ...target}, getScrollFrames(tag));
    if (isShallowEqual(end, {x, y})) return false;
    // Android sends momentum events only if `sendMomentumEvents` is set. React Native's ScrollView ignores taps on its
    // content right after such an event.
    const emitsMomentumEnd = isIOS || mountedNodes.get(tag).props.sendMomentumEvents;
    const stepCount = 6;
    const positions = new Set();
    scrollEndTime = Infinity;
    function runStep(step) {
      const progress = step / stepCount;
      const events = ['topScroll'];
      if (step === 1) events.unshift('topScrollBeginDrag');
      if (step === stepCount) events.push('topScrollEndDrag');
      if (step === stepCount && emitsMomentumEnd) events.push('topMomentumScrollEnd');
      if (mountedNodes.has(tag)) {
        const position = getBounds(tag);
        positions.add(`${position.x} ${position.y}`);
        scrollTo(tag, {x: x + (end.x - x) * progress, y: y + (end.y - y) * progress}, {events});
      }
      // Android measures the touch relative to the scroll view. If the view moves too, its content shakes.
      if (detectsShaking && positions.size > 2) {
        phone.reportError('A scroll view moves while it scrolls, which makes its content shake on Android');
      }
      if (step === stepCount) {
        scrollEndTime = phone.now() + 200;
        return;
      }
      // Scheduling each step after the previous one leaves time for its effects, even on a busy machine.
      phone.later(() => runStep(step + 1), 16);
    }
    phone.later(() => runStep(1), 16);
    return true;
  }

  const pendingScrollCommands = [];
  /**
   * Runs a scroll command from the app. If the layout has just changed, Android still limits the scroll position to the
   * previous size of the content.
   */
  function runScrollCommand(tag, target) {
    if (isIOS) {
      phone.later(() => {
        if (mountedNodes.has(tag)) scrollTo(tag, clampOffset(target, getScrollFrames(tag)));
      });
      return;
    }
    pendingScrollCommands.push(() => {
      if (!mountedNodes.has(tag)) return;
      const frames = previousScrollFrames.get(tag) ?? getScrollFrames(tag);
      scrollTo(tag, clampOffset(target, frames), {isClamped: false});
    });
    phone.later(updateScrollPositions);
  }
  const scrollView = {
    disappears: ({tag}) => scrollOffsets.delete(tag),
    scrollTo: ({tag}, emit, x, y) => runScrollCommand(tag, {x, y}),
    scrollToEnd: ({tag}) => runScrollCommand(tag, {x: Infinity, y: Infinity}),
  };
  phone.scrollViews = {RCTScrollView: scrollView, AndroidHorizontalScrollView: scrollView};

  /** Adjusts all scroll views to their new sizes, after running the pending commands with the previous ones. */
  function updateScrollPositions() {
    for (const runCommand of pendingScrollCommands.splice(0)) runCommand();
    for (const [tag, {name}] of mountedNodes) {
      if (!phone.scrollViews[name] || !getFrame(tag)) continue;
      clampScrollPosition(tag);
      maintainVisibleContentPosition(tag);
    }
  }

  const previousScrollFrames = new Map();
  /**
   * Moves the scroll position back into the content after the scroll view was resized or its content has shrunk. If
   * only the content has shrunk, Android does this only for its height, and only while the scroll view is attached to a
   * window.
   */
  function clampScrollPosition(tag) {
    const {viewport, content} = getScrollFrames(tag);
    const previous = previousScrollFrames.get(tag);
    previousScrollFrames.set(tag, {viewport, content});
    if (!scrollOffsets.has(tag)) return;
    const isShorter = content.height < previous?.content.height;
    const isNarrower = content.width < previous?.content.width;
    const hasShrunk = isIOS ? isShorter || isNarrower : isShorter && isInWindow(tag);
    if (viewport !== previous?.viewport || hasShrunk) scrollTo(tag, {});
  }

  const firstRowPositions = new Map();
  /**
   * Scrolls as far as the list's first row has moved so that the visible rows stay in place when rows above them are
   * added or removed. iOS may scroll past the end.
   */
  function maintainVisibleContentPosition(tag) {
    const {props, children} = mountedNodes.get(tag);
    if (!props.maintainVisibleContentPosition) return;
    const position = getFrame(children.at(-1)?.children[0]?.tag)?.y;
    const distance = position - (firstRowPositions.get(tag) ?? position);
    firstRowPositions.set(tag, position);
    const {y} = scrollOffsets.get(tag) ?? noOffset;
    if (distance) scrollTo(tag, {y: y + distance}, {isClamped: !isIOS});
  }

  /**
   * Scrolls until the focused field is visible, or as much of it as fits. Android does this when a field gains focus,
   * and when a scroll view around it shrinks.
   */
  phone.scrollToFocusedField = () => {
    const fieldTag = phone.getFocusedField();
    if (isIOS || !mountedNodes.has(fieldTag)) return;
    for (let tag = phone.getParentTag(fieldTag); tag !== undefined; tag = phone.getParentTag(tag)) {
      if (mountedNodes.get(tag)?.name !== 'RCTScrollView') continue;
      const [field, viewport] = [getBounds(fieldTag), getBounds(tag)];
      const topDistance = field.y - viewport.y;
      const bottomDistance = field.y + field.height - viewport.y - viewport.height;
      const distanceDown = Math.max(0, Math.min(topDistance, bottomDistance));
      const distanceUp = Math.min(0, Math.max(topDistance, bottomDistance));
      const distance = distanceDown + distanceUp;
      const {y} = scrollOffsets.get(tag) ?? noOffset;
      if (distance) scrollTo(tag, {y: y + distance});
    }
  };

  // ── Measuring from JavaScript ─────────────────────────────────────────────────────────────────────────────────
  const getTag = reference => phone.nodes.get(reference)?.tag;
  const toArray = ({x, y, width, height}) => [x, y, width, height];
  /** Ignores transforms and scroll offsets, as React Native does. */
  function getRelativeBounds(reference, ancestorReference) {
    const bounds = getBounds(getTag(reference), {isTransformed: false});
    const ancestor = getBounds(getTag(ancestorReference), {isTransformed: false});
    return {...bounds, x: bounds.x - ancestor.x, y: bounds.y - ancestor.y};
  }
  function isInside(tag, ancestorTag) {
    if (tag === undefined) return false;
    return tag === ancestorTag || isInside(phone.getParentTag(tag), ancestorTag);
  }
  Object.assign(phone.uiManager, {
    measure(reference, callback) {
      const {x, y, width, height} = getBounds(getTag(reference));
      const frame = getFrame(getTag(reference)) ?? emptyFrame;
      callback(frame.x, frame.y, width, height, x, y);
    },
    measureInWindow: (reference, callback) => callback(...toArray(getBounds(getTag(reference)))),
    measureLayout(reference, ancestorReference, onFail, onSuccess) {
      if (isInside(getTag(reference), getTag(ancestorReference))) {
        onSuccess(...toArray(getRelativeBounds(reference, ancestorReference)));
      } else {
        onFail();
      }
    },
    measureInstance: reference => getBounds(getTag(reference)),
    getBoundingClientRect: (reference, isTransformed) =>
      toArray(getBounds(getTag(reference), {isTransformed})),
    getRelativeLayoutMetrics(reference, ancestorReference) {
      const {x, y, ...size} = getRelativeBounds(reference, ancestorReference);
      return {left: x, top: y, ...size};
    },
  });

  Object.assign(phone, {
    layout,
    updateLayout,
    getBounds,
    getScreenBounds,
    scrollByTouch,
    scrollOffsets,
    getCurrentProps,
  });
};
