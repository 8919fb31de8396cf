const {isField, isStackingContext, isText, isView, getTextContent} = require('./nodes');
const {apply, identity, invert, getMatrix, moved, multiply} = require('./transforms');

/** Which view a finger finds, as each system looks for it, and what keeps it from the one it means. */
module.exports = phone => {
  const {isIOS, screen, safeArea, layout, getBounds, getCurrentProps, shown} = phone;

  /**
   * Android's managers of other views than these know neither `pointerEvents` nor `hitSlop`, gesture roots included.
   * On iOS all views do.
   */
  const obedient = ['RCTView', 'RNSVGSvgViewAndroid'];
  const obeys = ({name}) => isIOS || obedient.includes(name);
  const unclipped = [...obedient, 'RNGestureHandlerRootView', 'RNCSafeAreaProvider'];

  /** The native views inside one, from the lowest to the topmost, each with its way to the screen. */
  function layersIn(node, matrix) {
    const layers = [];
    const {x = 0, y = 0} = phone.offsets.get(node.tag) ?? {};
    const collect = (parent, inner) => {
      for (const child of phone.getUncoveredChildren(parent)) {
        const frame = layout.getFrame(child.tag);
        const props = getCurrentProps(child);
        if (!frame || props.display === 'none' || props.activityState === 0) continue;
        // Overlays hang in the window itself.
        if (child.name === 'RNSFullWindowOverlay') continue;
        const own = multiply(inner, getMatrix(props, frame));
        if (isView(child)) layers.push({node: child, matrix: own, order: props.zIndex ?? 0});
        if (!isStackingContext(child)) collect(child, own);
      }
    };
    collect(node, x || y ? multiply(matrix, moved(-x, -y)) : matrix);
    return layers.sort((one, other) => one.order - other.order);
  }

  function holds({tag}, {x, y}, hitSlop) {
    const {width, height} = layout.getFrame(tag);
    const all = typeof hitSlop === 'number' ? hitSlop : 0;
    const {top = all, right = all, bottom = all, left = all} = hitSlop ?? {};
    return x >= -left && x < width + right && y >= -top && y < height + bottom;
  }

  /** The topmost view at this point of the screen that is one of these or lies inside. */
  function findIn(layers, point) {
    for (const {node, matrix} of [...layers].reverse()) {
      const found = findAt(node, matrix, point);
      if (found) return found;
    }
    return undefined;
  }
  function findAt(node, matrix, point) {
    const props = getCurrentProps(node);
    const back = invert(matrix);
    const events = (obeys(node) && props.pointerEvents) || 'auto';
    if (!back || events === 'none' || (isIOS && (props.opacity ?? 1) < 0.01)) return undefined;
    const isInside = holds(node, apply(back, point), obeys(node) ? props.hitSlop : undefined);
    const isClipped =
      (props.overflow ?? 'visible') !== 'visible' || (!isIOS && !unclipped.includes(node.name));
    const hasParts = events !== 'box-only' && !isText(node) && !isField(node);
    const found = hasParts && (isInside || !isClipped) && findIn(layersIn(node, matrix), point);
    return found || (isInside && events !== 'box-none' ? node : undefined);
  }

  /** On iOS overlays lie beside the client's own views, the last to come on top. */
  function touched(point) {
    const overlays = [...shown.values()]
      .filter(node => node.name === 'RNSFullWindowOverlay' && !phone.isOverlayHidden(node))
      .sort((one, other) => phone.getMountOrder(other.tag) - phone.getMountOrder(one.tag));
    for (const overlay of overlays) {
      const found = findIn(layersIn(overlay, identity), point);
      if (found) return found;
    }
    return findIn(layersIn({name: 'Window', children: phone.getRootNodes()}, identity), point);
  }

  // ── What a press is meant for ─────────────────────────────────────────────────────────────────────────────────
  const pathOf = (tag, path = []) =>
    tag === undefined ? path : pathOf(phone.getParentTag(tag), [...path, tag]);
  const isPressable = tag => {
    const {props} = shown.get(tag) ?? {props: {}};
    return Boolean(props.onClick || props.onStartShouldSetResponder);
  };
  const pressableAround = tag => pathOf(tag).find(isPressable);
  const reaches = (found, wanted) => {
    const pressed = pressableAround(found.tag);
    if (pressed !== undefined && pressed === pressableAround(wanted.tag)) return true;
    return !isPressable(wanted.tag) && pathOf(found.tag).includes(wanted.tag);
  };

  const nameOf = node => node.props.accessibilityLabel || (isText(node) && getTextContent(node).trim());
  const firstName = node => nameOf(node) || node.children.map(firstName).find(Boolean);
  /** By what stands in it or around it. */
  const describe = node => {
    const name = pathOf(node.tag)
      .map(tag => firstName(shown.get(tag)))
      .find(Boolean);
    return name ? `${node.name} of "${name}"` : node.name;
  };

  // ── Scrolling to it ───────────────────────────────────────────────────────────────────────────────────────────
  const middleOf = ({x, y, width, height}) => ({x: x + width / 2, y: y + height / 2});
  /** Between the bars, and above the keyboard. */
  const free = () => ({
    top: safeArea.top,
    bottom: screen.height - Math.max(safeArea.bottom, phone.keyboardHeight()),
  });
  /** As players do who see that a page goes on. Answers whether anything moved. */
  function scrollTo(tag, {isCovered = false} = {}) {
    const views = pathOf(phone.getParentTag(tag)).filter(one => phone.scrollViews[shown.get(one)?.name]);
    return views.some(view => {
      if (shown.get(view).props.scrollEnabled === false) return false;
      const {x, y} = middleOf(getBounds(tag, {isWholeScreen: true}));
      const at = getBounds(view, {isWholeScreen: true});
      const top = Math.max(at.y, free().top);
      const bottom = Math.min(at.y + at.height, free().bottom);
      const isSeen = x > at.x && x < at.x + at.width && y > top && y < bottom;
      const middle = {x: at.x + at.width / 2, y: (top + bottom) / 2};
      if ((isSeen && !isCovered) || !pathOf(touched(middle)?.tag).includes(view)) return false;
      const offset = phone.offsets.get(view) ?? {x: 0, y: 0};
      const wanted = {x: offset.x + x - middle.x, y: offset.y + y - middle.y};
      return phone.scrollByTouch(view, wanted);
    });
  }

  /**
   * Where a finger touches this view: {found, point}, or {obstacle} with what keeps it from that. A page that goes on may
   * be scrolled first.
   */
  phone.findTouchPoint = (node, {scrolls = true} = {}) => {
    // What has just come is laid out first.
    getBounds(node.tag);
    // A part of a text is where the text is.
    const tag = pathOf(node.tag).find(layout.getFrame);
    if (tag === undefined) return {obstacle: 'it has no place yet'};
    const isMoving = phone.isPageMoving() || phone.isKeyboardMoving();
    if (isMoving || (scrolls && scrollTo(tag))) return {obstacle: 'the page still moves'};
    const place = getBounds(tag, {isWholeScreen: true});
    const point = middleOf(place);
    const where = `at ${Math.round(point.x)}, ${Math.round(point.y)}`;
    if (!place.width || !place.height) return {obstacle: 'it has no size'};
    if (point.x < 0 || point.x >= screen.width || point.y < 0 || point.y >= screen.height) {
      return {obstacle: `it lies outside the window, ${where}`};
    }
    if (point.y >= screen.height - phone.keyboardHeight())
      return {obstacle: `it lies beneath the keyboard, ${where}`};
    if (point.y < free().top || point.y >= free().bottom) {
      return {obstacle: `it lies beneath the system's bar, ${where}`};
    }
    const found = touched(point);
    if (!found) return {obstacle: `nothing takes touches ${where}`};
    const isReached = reaches(found, shown.get(tag));
    if (!isReached && scrolls && scrollTo(tag, {isCovered: true})) return {obstacle: 'the page still moves'};
    if (!isReached) return {obstacle: `${describe(found)} covers it, ${where}`};
    return {found: tag === node.tag ? found : node, point};
  };

  /** A finger comes down there and moves by so much. What hears of it first has it: a gesture, or else a page. */
  phone.drag = (point, by) => {
    const path = pathOf(touched(point)?.tag);
    const isDown = Math.abs(by.y) > Math.abs(by.x);
    const scrolls = tag => {
      const {x, y} = phone.offsets.get(tag) ?? {x: 0, y: 0};
      const isView = phone.scrollViews[shown.get(tag).name] && shown.get(tag).props.scrollEnabled !== false;
      const topAbove = phone.cancelsTouchOutside(tag)
        ? getBounds(tag, {isWholeScreen: true}).y - point.y
        : -Infinity;
      const wanted = isDown ? {y: y - Math.max(by.y, topAbove)} : {x: x - by.x};
      return isView && phone.scrollByTouch(tag, wanted, {isWatched: true});
    };
    if (phone.pan(path, point, by)) return true;
    if (path.some(scrolls)) {
      // iPhones go on telling React Native of a finger that scrolls.
      phone.touch(shown.get(path[0]), point, {by, isTaken: !isIOS});
      return true;
    }
    return isIOS && !isDown && by.x > 0 && phone.swipeBack(path);
  };
};
