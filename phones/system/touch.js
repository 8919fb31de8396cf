const {isField, isStackingContext, isText, hasNativeView, getTextContent} = require('./nodes');
const {
  transformPoint,
  identity,
  invert,
  getMatrixToParent,
  createTranslation,
  multiply,
} = require('./transforms');

/** Finds the view that receives a touch, using each platform's hit testing rules, and simulates drags. */
module.exports = phone => {
  const {isIOS, screen, safeArea, layout, getScreenBounds, getCurrentProps, mountedNodes} = phone;

  // ── Hit testing ───────────────────────────────────────────────────────────────────────────────────────────────
  /** On Android, only these views support `pointerEvents` and `hitSlop`. On iOS, all views do. */
  const viewsWithTouchProps = ['RCTView', 'RNSVGSvgViewAndroid'];
  const supportsTouchProps = ({name}) => isIOS || viewsWithTouchProps.includes(name);
  /** On Android, only children of these views can be touched outside their parent's bounds. */
  const unclippedViews = [...viewsWithTouchProps, 'RNGestureHandlerRootView', 'RNCSafeAreaProvider'];

  /** Returns the topmost view at a point on the screen. */
  function findViewAt(point) {
    // Overlays are above the app's other views. The one that was mounted last is on top.
    const overlays = [...mountedNodes.values()]
      .filter(node => node.name === 'RNSFullWindowOverlay' && !phone.isOverlayHidden(node))
      .sort((first, second) => phone.getMountOrder(second.tag) - phone.getMountOrder(first.tag));
    for (const overlay of overlays) {
      const view = findInLayers(getChildLayers(overlay, identity), point);
      if (view) return view;
    }
    const appWindow = {name: 'Window', children: phone.getRootNodes()};
    return findInLayers(getChildLayers(appWindow, identity), point);
  }

  /** Returns the native views inside a view, from bottom to top, with the matrix from each view to the screen. */
  function getChildLayers(node, matrix) {
    const layers = [];
    function addLayers(parent, parentMatrix) {
      for (const child of phone.getUncoveredChildren(parent)) {
        const frame = layout.getFrame(child.tag);
        const props = getCurrentProps(child);
        if (!frame || props.display === 'none' || props.activityState === 0) continue;
        // `findViewAt` searches overlays separately.
        if (child.name === 'RNSFullWindowOverlay') continue;
        const childMatrix = multiply(parentMatrix, getMatrixToParent(props, frame));
        if (hasNativeView(child)) layers.push({node: child, matrix: childMatrix, zIndex: props.zIndex ?? 0});
        if (!isStackingContext(child)) addLayers(child, childMatrix);
      }
    }
    const {x, y} = phone.scrollOffsets.get(node.tag) ?? {x: 0, y: 0};
    addLayers(node, x || y ? multiply(matrix, createTranslation(-x, -y)) : matrix);
    return layers.sort((first, second) => first.zIndex - second.zIndex);
  }

  function findInLayers(layers, point) {
    for (const {node, matrix} of [...layers].reverse()) {
      const view = findInView(node, matrix, point);
      if (view) return view;
    }
    return undefined;
  }

  /** Returns the topmost view at a point among a view and its descendants. */
  function findInView(node, matrix, point) {
    const props = getCurrentProps(node);
    const matrixFromScreen = invert(matrix);
    const pointerEvents = (supportsTouchProps(node) && props.pointerEvents) || 'auto';
    if (!matrixFromScreen || pointerEvents === 'none') return undefined;
    if (isIOS && (props.opacity ?? 1) < 0.01) return undefined;

    const hitSlop = supportsTouchProps(node) ? props.hitSlop : undefined;
    const isInside = containsPoint(node, transformPoint(matrixFromScreen, point), hitSlop);
    const isClipped =
      (props.overflow ?? 'visible') !== 'visible' || (!isIOS && !unclippedViews.includes(node.name));
    const canTouchChildren =
      pointerEvents !== 'box-only' && !isText(node) && !isField(node) && (isInside || !isClipped);
    const descendant = canTouchChildren && findInLayers(getChildLayers(node, matrix), point);
    if (descendant) return descendant;
    return isInside && pointerEvents !== 'box-none' ? node : undefined;
  }

  function containsPoint({tag}, {x, y}, hitSlop) {
    const {width, height} = layout.getFrame(tag);
    const defaultSlop = typeof hitSlop === 'number' ? hitSlop : 0;
    const {top = defaultSlop, right = defaultSlop, bottom = defaultSlop, left = defaultSlop} = hitSlop ?? {};
    return x >= -left && x < width + right && y >= -top && y < height + bottom;
  }

  // ── Finding the point to touch ────────────────────────────────────────────────────────────────────────────────
  /** Returns the tags of a view and its ancestors, from the inside out. */
  function getPath(tag) {
    const path = [];
    for (let current = tag; current !== undefined; current = phone.getParentTag(current)) path.push(current);
    return path;
  }
  const getCenter = ({x, y, width, height}) => ({x: x + width / 2, y: y + height / 2});
  /** Returns the vertical range between the system bars and above the keyboard. */
  const getFreeRange = () => ({
    top: safeArea.top,
    bottom: screen.height - Math.max(safeArea.bottom, phone.getKeyboardHeight()),
  });

  /**
   * Returns {view, point} with the view that receives the touch and the point to touch, or {obstacle} with the reason
   * why the node can't be pressed. Unless `scrolls` is false, starts scrolling if the node is off-screen or covered.
   */
  phone.findTouchPoint = (node, {scrolls = true} = {}) => {
    phone.updateLayout();
    // Nested text views have no layout, so use the outer one.
    const tag = getPath(node.tag).find(layout.getFrame);
    if (tag === undefined) return {obstacle: 'it has no layout yet'};
    const isMoving = phone.isPageMoving() || phone.isKeyboardMoving();
    if (isMoving || (scrolls && scrollIntoView(tag))) return {obstacle: 'the page is moving'};

    const bounds = getScreenBounds(tag);
    const point = getCenter(bounds);
    const location = `at ${Math.round(point.x)}, ${Math.round(point.y)}`;
    if (!bounds.width || !bounds.height) return {obstacle: 'it has no size'};
    if (point.x < 0 || point.x >= screen.width || point.y < 0 || point.y >= screen.height) {
      return {obstacle: `it is off-screen, ${location}`};
    }
    if (point.y >= screen.height - phone.getKeyboardHeight()) {
      return {obstacle: `the keyboard covers it, ${location}`};
    }
    const freeRange = getFreeRange();
    if (point.y < freeRange.top || point.y >= freeRange.bottom) {
      return {obstacle: `a bar of the OS covers it, ${location}`};
    }

    const touchedView = findViewAt(point);
    if (!touchedView) return {obstacle: `no view receives touches ${location}`};
    if (pressesTarget(touchedView, mountedNodes.get(tag))) {
      return {view: tag === node.tag ? touchedView : node, point};
    }
    if (scrolls && scrollIntoView(tag, {isCovered: true})) return {obstacle: 'the page is moving'};
    return {obstacle: `${describeView(touchedView)} covers it, ${location}`};
  };

  /**
   * Scrolls the view to the middle of the free screen, unless it's already visible. Returns whether anything scrolls.
   */
  function scrollIntoView(tag, {isCovered = false} = {}) {
    const ancestors = getPath(phone.getParentTag(tag));
    const scrollViews = ancestors.filter(ancestor => phone.scrollViews[mountedNodes.get(ancestor)?.name]);
    return scrollViews.some(scrollView => {
      if (mountedNodes.get(scrollView).props.scrollEnabled === false) return false;
      const {x, y} = getCenter(getScreenBounds(tag));
      const viewport = getScreenBounds(scrollView);
      const freeRange = getFreeRange();
      const top = Math.max(viewport.y, freeRange.top);
      const bottom = Math.min(viewport.y + viewport.height, freeRange.bottom);
      const isVisible = x > viewport.x && x < viewport.x + viewport.width && y > top && y < bottom;
      if (isVisible && !isCovered) return false;
      const center = {x: viewport.x + viewport.width / 2, y: (top + bottom) / 2};
      const canBeTouched = getPath(findViewAt(center)?.tag).includes(scrollView);
      if (!canBeTouched) return false;
      const offset = phone.scrollOffsets.get(scrollView) ?? {x: 0, y: 0};
      const target = {x: offset.x + x - center.x, y: offset.y + y - center.y};
      return phone.scrollByTouch(scrollView, target);
    });
  }

  function isPressable(tag) {
    const {props} = mountedNodes.get(tag) ?? {props: {}};
    return Boolean(props.onClick || props.onStartShouldSetResponder);
  }

  /** Returns whether touching a view presses the target, for example because both are inside the same button. */
  function pressesTarget(touchedView, target) {
    const touchedPath = getPath(touchedView.tag);
    const pressedTag = touchedPath.find(isPressable);
    if (pressedTag !== undefined && pressedTag === getPath(target.tag).find(isPressable)) return true;
    return !isPressable(target.tag) && touchedPath.includes(target.tag);
  }

  /** Describes a view by the first label inside it or, if it has none, inside the nearest ancestor that has one. */
  function describeView(node) {
    const label = getPath(node.tag)
      .map(tag => findLabel(mountedNodes.get(tag)))
      .find(Boolean);
    return label ? `${node.name} of "${label}"` : node.name;
  }
  function findLabel(node) {
    const label = node.props.accessibilityLabel || (isText(node) && getTextContent(node).trim());
    return label || node.children.map(findLabel).find(Boolean);
  }

  // ── Dragging ──────────────────────────────────────────────────────────────────────────────────────────────────
  /**
   * Moves a touch from a point by {x, y}. The first of these that can move handles it: a gesture handler, a scroll
   * view, or on iOS the swipe that closes a screen. Returns whether anything moved.
   */
  phone.drag = (point, distance) => {
    const path = getPath(findViewAt(point)?.tag);
    if (phone.pan(path, point, distance)) return true;
    if (path.some(tag => dragScrollView(tag, point, distance))) {
      // Android cancels React Native's touch when a scroll view takes over. iOS continues to report it.
      phone.touch(mountedNodes.get(path[0]), point, {distance, isCanceled: !isIOS});
      return true;
    }
    const isSwipeToRight = distance.x > 0 && Math.abs(distance.y) <= Math.abs(distance.x);
    return isIOS && isSwipeToRight && phone.swipeBack(path);
  };

  function dragScrollView(tag, point, distance) {
    const {name, props} = mountedNodes.get(tag);
    if (!phone.scrollViews[name] || props.scrollEnabled === false) return false;
    const offset = phone.scrollOffsets.get(tag) ?? {x: 0, y: 0};
    const isVertical = Math.abs(distance.y) > Math.abs(distance.x);
    if (!isVertical) return phone.scrollByTouch(tag, {x: offset.x - distance.x}, {detectsShaking: true});
    // Some scroll views stop following the touch when it leaves them at the top.
    const minDistance = phone.cancelsTouchOutside(tag) ? getScreenBounds(tag).y - point.y : -Infinity;
    const target = {y: offset.y - Math.max(distance.y, minDistance)};
    return phone.scrollByTouch(tag, target, {detectsShaking: true});
  }
};
