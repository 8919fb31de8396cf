const {isContentHiddenByBorder, isStackingContext, getTextContent} = require('./nodes');

/**
 * Simulates React Native's UI manager. The view tree consists of plain nodes: {tag, name, props, children, handle,
 * animated}. React identifies the view by `handle` when it receives an event. `animated` has the props that animations
 * have changed.
 */
module.exports = phone => {
  /** Nodes by React's references to them. Each reference is an empty object. */
  const nodes = new WeakMap();
  const getNode = reference => nodes.get(reference);
  function createReference(node) {
    const reference = {};
    nodes.set(reference, node);
    return reference;
  }

  const rootNodes = new Map();
  const mountedNodes = new Map();
  const parentTags = new Map();

  const mountOrder = new Map();
  let mountCount = 0;
  const moveToEndOfMountOrder = ({tag}) => mountOrder.set(tag, mountCount++);

  // ── Events ────────────────────────────────────────────────────────────────────────────────────────────────────
  const priorities = {Default: 32, Discrete: 2};
  let currentPriority = priorities.Default;
  let handleEvent;
  const queuedEvents = [];
  let delayEnd = 0;
  /** Holds back all events for `duration` milliseconds, as if the JavaScript thread were busy. */
  phone.delayEvents = duration => {
    delayEnd = phone.now() + duration;
  };

  /** Queues an event for React. Drops the event if the view unmounts in the meantime. */
  function emit(tag, event, payload = {}, priority = 'Default') {
    phone.emitAnimationEvent(tag, event, payload);
    if (!queuedEvents.length) phone.later(dispatchQueuedEvents, Math.max(0, delayEnd - phone.now()));
    queuedEvents.push({tag, event, payload, priority});
  }

  /**
   * Dispatches all queued events in one task, as phones do. React re-renders only afterward, so the handlers of the
   * last event still have the props and state from before the first one.
   */
  function dispatchQueuedEvents() {
    for (const {tag, event, payload, priority} of queuedEvents.splice(0)) {
      const node = mountedNodes.get(tag);
      if (!node) continue;
      currentPriority = priorities[priority];
      const nativeEvent = {...payload, target: tag, timeStamp: phone.now()};
      phone.run(() => handleEvent(node.handle, event, nativeEvent));
      currentPriority = priorities.Default;
    }
  }

  // ── Mounting ──────────────────────────────────────────────────────────────────────────────────────────────────
  /** Replaces the view tree of a root, and calls the handlers of the views that appear or disappear. */
  function commitTree(rootTag, children) {
    const previousNodes = indexByTag(rootNodes.get(rootTag) ?? []);
    const nextNodes = indexByTag(children);
    rootNodes.set(rootTag, children);
    for (const [tag, node] of previousNodes) {
      if (nextNodes.has(tag)) continue;
      mountedNodes.delete(tag);
      phone.viewHandlers[node.name]?.disappears?.(node);
    }
    for (const [tag, node] of nextNodes) {
      const previousNode = previousNodes.get(tag);
      mountedNodes.set(tag, node);
      node.animated = phone.getAnimatedProps(tag);
      if (previousNode) {
        reattachChildren(previousNode, node);
        checkRemovedBorder(previousNode, node);
        continue;
      }
      moveToEndOfMountOrder(node);
      phone.viewHandlers[node.name]?.appears?.(node, (...event) => emit(tag, ...event));
    }
    phone.invalidateLayout();
  }

  /** Returns all nodes of a tree by tag, and updates `parentTags`. */
  function indexByTag(children, nodesByTag = new Map(), parentTag = undefined) {
    for (const node of children) {
      nodesByTag.set(node.tag, node);
      parentTags.set(node.tag, parentTag);
      indexByTag(node.children, nodesByTag, node.tag);
    }
    return nodesByTag;
  }

  /**
   * Simulates how React Native detaches and reattaches a view's children when the view becomes a stacking context or
   * stops being one. On iOS, this moves overlays to the front. Reports an error if other views lose their state.
   */
  function reattachChildren(previousNode, node) {
    if (isStackingContext(previousNode) === isStackingContext(node)) return;
    const overlays = node.children.filter(({name}) => name === 'RNSFullWindowOverlay');
    if (overlays.length) {
      overlays.forEach(moveToEndOfMountOrder);
      return;
    }
    const previousTags = getStatefulTags(previousNode);
    if (!getStatefulTags(node).some(tag => previousTags.includes(tag))) return;
    const text = getTextContent(node).slice(0, 60);
    phone.reportError(
      `A field, scroll view, web view, or screen is detached and loses its state: "${text}". ` +
        'Set `collapsable={false}` on the view around it',
    );
  }

  /**
   * Returns the tags of the views inside a node that lose their focus, scroll position, or page when they are detached.
   */
  function getStatefulTags({children}) {
    return children.flatMap(node => {
      const isStateful = /TextInput|ScrollView|WebView|RNSScreen$/.test(node.name);
      return [...(isStateful ? [node.tag] : []), ...getStatefulTags(node)];
    });
  }

  function checkRemovedBorder(previousNode, node) {
    if (phone.isIOS || isContentHiddenByBorder(previousNode) || !isContentHiddenByBorder(node)) return;
    const text = getTextContent(node).slice(0, 60);
    phone.reportError(
      `Android hides the content of a view whose border width was removed. Set the width to 0 instead: "${text}"`,
    );
  }

  // ── React Native's responder system ───────────────────────────────────────────────────────────────────────────
  /** The view that currently handles the touch in JavaScript. */
  let responderTag;
  /**
   * Returns whether a native view doesn't receive the current tap. On Android, a responder that is a plain view takes
   * over the touch as soon as it moves. Text fields and web views inside it then don't receive the tap.
   */
  function isTouchIntercepted({tag}) {
    if (phone.isIOS || mountedNodes.get(responderTag)?.name !== 'RCTView') return false;
    let ancestorTag = parentTags.get(tag);
    while (ancestorTag !== undefined && ancestorTag !== responderTag) {
      ancestorTag = parentTags.get(ancestorTag);
    }
    return ancestorTag !== undefined;
  }

  // ── The interface for React ───────────────────────────────────────────────────────────────────────────────────
  const clone = (reference, changes) => createReference({...getNode(reference), ...changes});
  const mergeProps = (reference, props) => ({...getNode(reference).props, ...props});

  function checkProps(name, props) {
    // iOS can round the text's height to slightly less than `lineHeight`. Then no font size fits, and the text shrinks
    // to the minimum of 4 points.
    if (phone.isIOS && props?.adjustsFontSizeToFit && props.lineHeight) {
      phone.reportError('iOS can shrink a text with `adjustsFontSizeToFit` and `lineHeight` to 4 points');
    }
    // 0xffffffff as a signed integer.
    const white = -1;
    if (
      name === 'AndroidSwipeRefreshLayout' &&
      props.colors?.includes(white) &&
      !props.progressBackgroundColor
    ) {
      phone.reportError(
        'The refresh arrow is white on white on Android. Set `progressBackgroundColor` to another color',
      );
    }
  }

  phone.uiManager = {
    createNode(tag, name, rootTag, props, handle) {
      if (!phone.hasView(name)) {
        phone.reportError(`The native view ${name} doesn't exist on ${phone.platform}`);
      }
      checkProps(name, props);
      return createReference({tag, name, props: {...props}, handle, children: []});
    },
    cloneNode: reference => clone(reference),
    cloneNodeWithNewChildren: (reference, children = []) =>
      clone(reference, {children: children.map(getNode)}),
    cloneNodeWithNewProps: (reference, props) => clone(reference, {props: mergeProps(reference, props)}),
    /** Takes (reference, props) or (reference, children, props). */
    cloneNodeWithNewChildrenAndProps(reference, ...args) {
      const props = args.pop();
      const [children = []] = args;
      return clone(reference, {children: children.map(getNode), props: mergeProps(reference, props)});
    },
    appendChild: (parent, child) => getNode(parent).children.push(getNode(child)),
    createChildSet: () => [],
    appendChildToSet: (set, child) => set.push(child),
    completeRoot: (rootTag, children) => commitTree(rootTag, children.map(getNode)),
    registerEventHandler(handler) {
      handleEvent = handler;
    },
    setIsJSResponder(reference, isResponder) {
      responderTag = isResponder ? getNode(reference).tag : undefined;
    },
    dispatchCommand(reference, command, args) {
      const node = getNode(reference);
      phone.viewHandlers[node.name]?.[command]?.(node, (...event) => emit(node.tag, ...event), ...args);
    },
    setNativeProps(reference, props) {
      const node = mountedNodes.get(getNode(reference).tag);
      if (!node) return;
      node.props = {...node.props, ...props};
      phone.invalidateLayout();
    },
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation: (config, onSuccess) => phone.later(() => onSuccess?.()),
    compareDocumentPosition: () => 0,
    linkRootNode: tag => createReference({tag, name: 'Root', props: {}, children: []}),
    findNodeAtPoint: (reference, x, y, callback) => callback(null),
    findShadowNodeByTag_DEPRECATED: tag =>
      mountedNodes.has(tag) ? createReference(mountedNodes.get(tag)) : null,
    unstable_getCurrentEventPriority: () => currentPriority,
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
    mountedNodes,
    emit,
    getRootNodes: () => [...rootNodes.values()].flat(),
    getParentTag: tag => parentTags.get(tag),
    /** Returns a number that is higher for views that were mounted later. */
    getMountOrder: tag => mountOrder.get(tag),
    isTouchIntercepted,
  });
};
