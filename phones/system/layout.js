const {apply, identity, getMatrix, moved, multiply} = require('./transforms');

/**
 * Where the views are. `nodeApi` lays them out as the phone would; what moves afterwards is kept here: scroll offsets and
 * transforms. The client learns of it by `onLayout`, by measuring, and by what covers the edges of its screens.
 */
module.exports = phone => {
  const {screen, safeArea, isIOS, nodeApi, shown} = phone;
  const layout = nodeApi.createLayout({screen, safeArea, isIOS});
  const {getFrame} = layout;
  const nothing = {x: 0, y: 0, width: 0, height: 0};
  const none = {top: 0, right: 0, bottom: 0, left: 0};
  const offsets = new Map();
  let isPlaced = false;
  let isToldSoon = false;

  const getCurrentProps = ({props, animated}) => (animated ? {...props, ...animated} : props);
  /** Views of their own window are measured from its corner. */
  const isWindow = node => node.name === 'RNSFullWindowOverlay' || layout.isSheet(node);
  /**
   * Seen from the whole screen, or else from the window that it stands in. React Native leaves out transforms and scroll
   * offsets together, as when it compares two views.
   */
  function matrixInWindow(tag, {isWholeScreen = false, isMoved = true} = {}) {
    let matrix = identity;
    for (let at = tag; at !== undefined; at = phone.getParentTag(at)) {
      const node = shown.get(at);
      const frame = getFrame(at);
      if (!node || !frame) return undefined;
      if (isWindow(node) && !(isWholeScreen && layout.isSheet(node))) return matrix;
      matrix = multiply(isMoved ? getMatrix(getCurrentProps(node), frame) : moved(frame.x, frame.y), matrix);
      const {x, y} = offsets.get(phone.getParentTag(at)) ?? nothing;
      if (isMoved && (x || y)) matrix = multiply(moved(-x, -y), matrix);
    }
    return matrix;
  }

  function getBounds(tag, options) {
    place();
    const matrix = matrixInWindow(tag, options);
    if (!matrix) return nothing;
    const {width, height} = getFrame(tag);
    const corners = [0, width].flatMap(x => [0, height].map(y => apply(matrix, {x, y})));
    const [left, right] = [Math.min, Math.max].map(most => most(...corners.map(({x}) => x)));
    const [top, bottom] = [Math.min, Math.max].map(most => most(...corners.map(({y}) => y)));
    return {x: left, y: top, width: right - left, height: bottom - top};
  }

  const isSame = (one, other) => Object.keys(one).every(name => one[name] === other?.[name]);
  /** What the system's bars cover of a view. */
  function insetsAt(tag) {
    const {x, y, width, height} = getBounds(tag, {isWholeScreen: true, isMoved: false});
    const rest = (inset, gap) => Math.max(0, inset - Math.max(0, gap));
    return {
      top: rest(safeArea.top, y),
      right: rest(safeArea.right, screen.width - x - width),
      bottom: rest(safeArea.bottom, screen.height - y - height),
      left: rest(safeArea.left, x),
    };
  }

  function place() {
    if (isPlaced) return;
    isPlaced = true;
    layout.place(phone.getRootNodes());
  }

  /**
   * On iOS, other tabs and what lies wholly beneath another screen are in no window. A modal that fills the screen leaves
   * nothing else there.
   */
  function isInWindow(tag) {
    const fills = ({name, props}) =>
      name === 'RNSModalScreen' && props.stackPresentation === 'fullScreenModal';
    const modal = [...shown.values()].findLast(fills);
    for (let at = tag; at !== undefined; at = phone.getParentTag(at)) {
      const node = shown.get(at);
      if (node === modal || node.name === 'RNSFullWindowOverlay') return true;
      const parent = shown.get(phone.getParentTag(at));
      if (node.props.activityState === 0) return false;
      if (parent && !phone.getUncoveredChildren(parent, {hasStrips: true}).includes(node)) return false;
    }
    return !modal;
  }

  const toldFrames = new Map();
  const kept = new Map();
  /** Android does it with each new size of a page. When only the content gets lower, somebody must be able to see it. */
  function keepInside(tag) {
    const [page, {width, height}] = [getFrame(tag), contentOf(tag)];
    const last = kept.get(tag);
    kept.set(tag, {page, width, height});
    if (!offsets.has(tag)) return;
    const isLower = height < last?.height;
    const isSmaller = isIOS ? isLower || width < last?.width : isLower && isInWindow(tag);
    if (page !== last?.page || isSmaller) scroll(tag, {});
  }
  const firstPlaces = new Map();
  /**
   * Afterwards lists go as far as the first view in them has gone: that is how they hold what one reads while rows come
   * and go above it. iOS doesn't mind where it ends.
   */
  function followFirst(tag) {
    const {props, children} = shown.get(tag);
    if (!props.maintainVisibleContentPosition) return;
    const place = getFrame(children.at(-1)?.children[0]?.tag)?.y;
    const way = place - (firstPlaces.get(tag) ?? place);
    firstPlaces.set(tag, place);
    if (way) scroll(tag, {y: (offsets.get(tag)?.y ?? 0) + way}, {isFree: isIOS});
  }
  const toldInsets = new Map();
  function tellInsets(tag, insets) {
    if (isSame(insets, toldInsets.get(tag))) return;
    toldInsets.set(tag, insets);
    phone.emit(tag, 'topInsetsChange', {insets: {...insets}, frame: getBounds(tag)});
  }
  /** An iPhone's keyboard has them measured everywhere, and nothing covers what is in no window. */
  phone.measureInsets = () => {
    for (const [tag, {name}] of shown) {
      if (name === 'RNCSafeAreaProvider') tellInsets(tag, isInWindow(tag) ? insetsAt(tag) : none);
    }
  };
  function tell() {
    isToldSoon = false;
    place();
    for (const [tag, {name, props}] of shown) {
      const frame = getFrame(tag);
      if (!frame) continue;
      if (props.onLayout && toldFrames.get(tag) !== frame) phone.emit(tag, 'topLayout', {layout: {...frame}});
      const {height} = toldFrames.get(tag) ?? frame;
      toldFrames.set(tag, frame);
      if (phone.scrollViews[name] && frame.height < height) phone.scrollToFocusedField();
      if (name === 'RNCSafeAreaProvider' && (!isIOS || isInWindow(tag))) tellInsets(tag, insetsAt(tag));
    }
    if (isIOS) movePages();
    else phone.later(movePages);
  }
  const asked = [];
  function movePages() {
    for (const move of asked.splice(0)) move();
    for (const [tag, {name}] of shown) {
      if (!phone.scrollViews[name] || !getFrame(tag)) continue;
      keepInside(tag);
      followFirst(tag);
    }
  }

  /** After each change of the views or of what moves them. */
  phone.invalidateLayout = () => {
    isPlaced = false;
    if (!isToldSoon) phone.later(tell);
    isToldSoon = true;
  };

  // ── Scrolling ─────────────────────────────────────────────────────────────────────────────────────────────────
  const contentOf = tag => getFrame(shown.get(tag).children.at(-1)?.tag) ?? nothing;
  const between = (least, value, most) => Math.max(least, Math.min(value, most));
  function withinContent(tag, {x, y}, {page = getFrame(tag), width, height} = contentOf(tag)) {
    return {
      x: between(0, x, Math.max(0, width - page.width)),
      y: between(0, y, Math.max(0, height - page.height)),
    };
  }
  /** The ends that a list has now, whatever was asked for. Answers whether it moved. */
  function scroll(tag, wanted, {events = ['topScroll'], isFree = false} = {}) {
    place();
    const before = offsets.get(tag) ?? nothing;
    const asked = {...before, ...wanted};
    const offset = isFree ? asked : withinContent(tag, asked);
    if (isSame(offset, before)) return false;
    offsets.set(tag, offset);
    const [{width, height}, content] = [getFrame(tag), contentOf(tag)];
    const details = {
      contentOffset: offset,
      contentInset: none,
      contentSize: {width: content.width, height: content.height},
      layoutMeasurement: {width, height},
      zoomScale: 1,
      // Android itself says whose touch it is by then: a page that only follows the keyboard takes no press away.
      ...(!isIOS && {responderIgnoreScroll: true}),
    };
    for (const event of events) phone.emit(tag, event, details);
    return true;
  }
  /** A touch of a page that still moves only stops it. */
  let restsAt = 0;
  phone.isPageMoving = () => phone.now() < restsAt;
  /** In steps, since animations follow each. Answers whether there is any way to go. */
  function scrollByTouch(tag, wanted, {isWatched = false} = {}) {
    place();
    const {x = 0, y = 0} = offsets.get(tag) ?? nothing;
    const end = withinContent(tag, {x, y, ...wanted});
    if (isSame(end, {x, y})) return false;
    // Android tells when a page stands still only who asks, and React Native then takes the next touch for the page.
    const tellsEnd = isIOS || shown.get(tag).props.sendMomentumEvents;
    const count = 6;
    const corners = new Set();
    restsAt = Infinity;
    const move = step => {
      const share = step / count;
      const events = [
        ...(step === 1 ? ['topScrollBeginDrag'] : []),
        'topScroll',
        ...(step === count ? ['topScrollEndDrag', ...(tellsEnd ? ['topMomentumScrollEnd'] : [])] : []),
      ];
      if (shown.has(tag)) {
        const corner = getBounds(tag);
        corners.add(`${corner.x} ${corner.y}`);
        scroll(tag, {x: x + (end.x - x) * share, y: y + (end.y - y) * share}, {events});
      }
      // Android follows the finger in the page's own coordinates, so the page would shake.
      if (isWatched && corners.size > 2) phone.reportError('A page moves with the finger that scrolls it');
      // On a busy machine too, there is time for what follows each step.
      if (step < count) phone.later(() => move(step + 1), 16);
      else restsAt = phone.now() + 200;
    };
    phone.later(() => move(1), 16);
    return true;
  }
  /** Android does what it was asked for before it takes over new sizes, even if the client has heard of them already. */
  function scrollSoon(tag, wanted) {
    const move = (known, isFree) =>
      shown.has(tag) && scroll(tag, withinContent(tag, wanted, known), {isFree});
    if (isIOS) return void phone.later(() => move());
    asked.push(() => move(kept.get(tag), true));
    phone.later(movePages);
  }
  const scrollView = {
    disappears: ({tag}) => offsets.delete(tag),
    scrollTo: ({tag}, emit, x, y) => scrollSoon(tag, {x, y}),
    scrollToEnd: ({tag}) => scrollSoon(tag, {x: Infinity, y: Infinity}),
  };
  phone.scrollViews = {RCTScrollView: scrollView, AndroidHorizontalScrollView: scrollView};

  /** Android's pages scroll to the view that gets the focus, and keep as much in sight as they can when they get lower. */
  phone.scrollToFocusedField = () => {
    const field = phone.getFocusedField();
    if (phone.isIOS || !shown.has(field)) return;
    for (let tag = phone.getParentTag(field); tag !== undefined; tag = phone.getParentTag(tag)) {
      if (shown.get(tag)?.name !== 'RCTScrollView') continue;
      const [{y, height}, page] = [getBounds(field), getBounds(tag)];
      const [start, end] = [y - page.y, y + height - page.y - page.height];
      const way = Math.max(0, Math.min(start, end)) + Math.min(0, Math.max(start, end));
      if (way) scroll(tag, {y: (offsets.get(tag)?.y ?? 0) + way});
    }
  };

  // ── What React Native asks ────────────────────────────────────────────────────────────────────────────────────
  const tagOf = reference => phone.nodes.get(reference)?.tag;
  const listOf = ({x, y, width, height}) => [x, y, width, height];
  function relative(reference, other) {
    const [one, from] = [reference, other].map(each => getBounds(tagOf(each), {isMoved: false}));
    return {...one, x: one.x - from.x, y: one.y - from.y};
  }
  Object.assign(phone.uiManager, {
    measure(reference, callback) {
      const {x, y, width, height} = getBounds(tagOf(reference));
      const frame = getFrame(tagOf(reference)) ?? nothing;
      callback(frame.x, frame.y, width, height, x, y);
    },
    measureInWindow: (reference, callback) => callback(...listOf(getBounds(tagOf(reference)))),
    measureLayout(reference, other, onFail, onSuccess) {
      const isWithin = tag =>
        tag !== undefined && (tag === tagOf(other) || isWithin(phone.getParentTag(tag)));
      if (isWithin(tagOf(reference))) onSuccess(...listOf(relative(reference, other)));
      else onFail();
    },
    measureInstance: reference => getBounds(tagOf(reference)),
    getBoundingClientRect: (reference, isMoved) => listOf(getBounds(tagOf(reference), {isMoved})),
    getRelativeLayoutMetrics(reference, other) {
      const {x, y, ...size} = relative(reference, other);
      return {left: x, top: y, ...size};
    },
  });

  Object.assign(phone, {layout, place, getBounds, scrollByTouch, offsets, getCurrentProps});
};
