const {isContentHiddenByBorder, isStackingContext, getTextContent} = require('./nodes');

/**
 * The tree of views that React Native builds, kept as plain nodes: {tag, name, props, handle, children}. `animated` has
 * the properties that animations have changed since.
 */
module.exports = phone => {
  /** What React holds of a node is an empty object; the node itself stays on this side. */
  const nodes = new WeakMap();
  const roots = new Map();
  const shown = new Map();
  /** In which order views came. */
  const arrivals = new Map();
  let arrived = 0;
  const arrive = ({tag}) => arrivals.set(tag, arrived++);
  const priorities = {Default: 32, Discrete: 2};
  let handleEvent;
  let eventPriority = priorities.Default;

  const wrap = node => {
    const reference = {};
    nodes.set(reference, node);
    return reference;
  };
  const unwrap = reference => nodes.get(reference);

  const waiting = [];
  let busyUntil = 0;
  phone.delayEvents = time => void (busyUntil = phone.now() + time);
  /** React draws only after all of them: whatever answers the last one still knows what stood there before the first. */
  function tellAll() {
    for (const {tag, event, payload, priority} of waiting.splice(0)) {
      const node = shown.get(tag);
      if (!node) continue;
      eventPriority = priorities[priority];
      phone.run(() => handleEvent(node.handle, event, {...payload, target: tag, timeStamp: phone.now()}));
      eventPriority = priorities.Default;
    }
  }
  /** Tells React what happened to a view, unless it is gone by then. */
  const emit = (tag, event, payload = {}, priority = 'Default') => {
    phone.emitAnimationEvent(tag, event, payload);
    if (!waiting.length) phone.later(tellAll, Math.max(0, busyUntil - phone.now()));
    waiting.push({tag, event, payload, priority});
  };

  const parents = new Map();
  const collect = (list, found = new Map(), parent = undefined) => {
    for (const node of list) {
      found.set(node.tag, node);
      parents.set(node.tag, parent);
      collect(node.children, found, node.tag);
    }
    return found;
  };

  const isOverlay = ({name}) => name === 'RNSFullWindowOverlay';
  /** What loses its focus, its movement or its page on the way. */
  const isSensitive = ({name}) => /TextInput|ScrollView|WebView|RNSScreen$/.test(name);
  const sensitiveIn = ({children}) =>
    children.flatMap(node => [...(isSensitive(node) ? [node.tag] : []), ...sensitiveIn(node)]);
  /**
   * A view that only places others gets a native one with its first property that needs it: all that it holds then leaves
   * the window, and comes back inside. An overlay of iOS then lies above what has joined the window since.
   */
  function moveContent(before, node) {
    if (!before || isStackingContext(before) === isStackingContext(node)) return;
    const overlays = node.children.filter(isOverlay);
    if (overlays.length) return overlays.forEach(arrive);
    const held = sensitiveIn(before);
    if (!sensitiveIn(node).some(tag => held.includes(tag))) return;
    const text = getTextContent(node).slice(0, 60);
    phone.reportError(
      `What a view holds moves into another: it needs \`collapsable={false}\`, around "${text}"`,
    );
  }

  function loseContent(before, node) {
    if (phone.isIOS || !before || isContentHiddenByBorder(before) || !isContentHiddenByBorder(node)) return;
    const text = getTextContent(node).slice(0, 60);
    phone.reportError(
      `What a view holds vanishes with its border, which needs a width of 0 instead: "${text}"`,
    );
  }

  function show(rootTag, children) {
    const before = collect(roots.get(rootTag) ?? []);
    const after = collect(children);
    roots.set(rootTag, children);
    for (const [tag, node] of before) {
      if (after.has(tag)) continue;
      shown.delete(tag);
      phone.viewModels[node.name]?.disappears?.(node);
    }
    for (const [tag, node] of after) {
      shown.set(tag, node);
      node.animated = phone.getAnimatedProps(tag);
      moveContent(before.get(tag), node);
      loseContent(before.get(tag), node);
      if (before.has(tag)) continue;
      arrive(node);
      phone.viewModels[node.name]?.appears?.(node, (...event) => emit(tag, ...event));
    }
    phone.invalidateLayout();
  }

  /** The view that answers the finger which is down. */
  let answering;
  /**
   * On Android it takes the finger, as soon as that moves, from what it holds: a field or a web page in it hears of no tap.
   */
  function isTouchIntercepted({tag}) {
    if (phone.isIOS || shown.get(answering)?.name !== 'RCTView') return false;
    let around = parents.get(tag);
    while (around !== undefined && around !== answering) around = parents.get(around);
    return around !== undefined;
  }

  const copy = (reference, change) => wrap({...unwrap(reference), ...change});
  const changedProps = (reference, props) => ({...unwrap(reference).props, ...props});

  phone.uiManager = {
    createNode(tag, name, rootTag, props, handle) {
      if (!phone.hasView(name)) phone.reportError(`No phone of this kind has the view ${name}`);
      // Rounding leaves some of their boxes a trace lower than such a line, which no smaller letters mend: they end at 4 points.
      if (phone.isIOS && props?.adjustsFontSizeToFit && props.lineHeight) {
        phone.reportError('iPhones may make a text tiny that has a `lineHeight` and `adjustsFontSizeToFit`');
      }
      // White, as React Native hands it over.
      if (
        name === 'AndroidSwipeRefreshLayout' &&
        props.colors?.includes(-1) &&
        !props.progressBackgroundColor
      ) {
        phone.reportError(
          'Android turns a white arrow on a white disc: it needs a `progressBackgroundColor`',
        );
      }
      return wrap({tag, name, props: {...props}, handle, children: []});
    },
    cloneNode: reference => copy(reference),
    cloneNodeWithNewChildren: (reference, children = []) => copy(reference, {children: children.map(unwrap)}),
    cloneNodeWithNewProps: (reference, props) => copy(reference, {props: changedProps(reference, props)}),
    cloneNodeWithNewChildrenAndProps(reference, ...rest) {
      const props = rest.pop();
      const [children = []] = rest;
      return copy(reference, {children: children.map(unwrap), props: changedProps(reference, props)});
    },
    appendChild: (parent, child) => unwrap(parent).children.push(unwrap(child)),
    createChildSet: () => [],
    appendChildToSet: (set, child) => set.push(child),
    completeRoot: (rootTag, children) => show(rootTag, children.map(unwrap)),
    registerEventHandler(handler) {
      handleEvent = handler;
    },
    setIsJSResponder(reference, isAnswering) {
      answering = isAnswering ? unwrap(reference).tag : undefined;
    },
    dispatchCommand(reference, command, args) {
      const node = unwrap(reference);
      phone.viewModels[node.name]?.[command]?.(node, (...event) => emit(node.tag, ...event), ...args);
    },
    setNativeProps(reference, props) {
      const node = shown.get(unwrap(reference).tag);
      if (!node) return;
      node.props = {...node.props, ...props};
      phone.invalidateLayout();
    },
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation: (config, onSuccess) => phone.later(() => onSuccess?.()),
    compareDocumentPosition: () => 0,
    linkRootNode: tag => wrap({tag, name: 'Root', props: {}, children: []}),
    findNodeAtPoint: (reference, x, y, callback) => callback(null),
    findShadowNodeByTag_DEPRECATED: tag => (shown.has(tag) ? wrap(shown.get(tag)) : null),
    unstable_getCurrentEventPriority: () => eventPriority,
    unstable_DefaultEventPriority: priorities.Default,
    unstable_DiscreteEventPriority: priorities.Discrete,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
  };

  Object.assign(globalThis, {
    nativeFabricUIManager: phone.uiManager,
    __nativeComponentRegistry__hasComponent: name => phone.hasView(name),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({bubblingEventTypes: {}, directEventTypes: {}}),
  });

  Object.assign(phone, {
    nodes,
    shown,
    emit,
    getRootNodes: () => [...roots.values()].flat(),
    getParentTag: tag => parents.get(tag),
    getMountOrder: tag => arrivals.get(tag),
    isTouchIntercepted,
  });
};
