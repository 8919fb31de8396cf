/** Simulates react-native-worklets, react-native-reanimated, and react-native-gesture-handler. */
module.exports = phone => {
  /** Gesture handlers by ID: {kind, config, tag, isAnimated}. */
  const gestures = new Map();
  const updateGesture = (id, changes) => void gestures.set(id, {...gestures.get(id), ...changes});

  /** Returns whether the movement starts a pan gesture, according to its `activeOffset` and `failOffset` ranges. */
  function recognizesPan({kind, config = {}}, distance) {
    if (kind !== 'PanGestureHandler' || config.enabled === false) return false;
    const isOutsideRange = (range, offset) =>
      offset <= (config[`${range}Start`] ?? -Infinity) || offset >= (config[`${range}End`] ?? Infinity);
    if (isOutsideRange('failOffsetX', distance.x) || isOutsideRange('failOffsetY', distance.y)) return false;

    const hasRange = range => `${range}Start` in config || `${range}End` in config;
    const hasRangeX = hasRange('activeOffsetX');
    const hasRangeY = hasRange('activeOffsetY');
    if (!hasRangeX && !hasRangeY) return true;
    return (
      (hasRangeX && isOutsideRange('activeOffsetX', distance.x)) ||
      (hasRangeY && isOutsideRange('activeOffsetY', distance.y))
    );
  }

  /**
   * The iOS windows where a gesture can cancel React Native's touches. Gesture Handler enables this when a gesture is
   * attached to a view in the window, but not inside modals and hidden screens.
   */
  const windowsWithRecognizer = new Set();
  function findWindow(tag) {
    const {name, props} = phone.mountedNodes.get(tag) ?? {props: {activityState: 0}};
    if (name === 'RNSFullWindowOverlay') return tag;
    if (name === 'RNSModalScreen' || props.activityState === 0) return undefined;
    const parent = phone.getParentTag(tag);
    return parent === undefined ? 'client' : findWindow(parent);
  }

  /**
   * Starts the innermost gesture that recognizes the movement, and returns whether there is one. `path` lists the tags
   * of the touched views, from the inside out.
   */
  phone.pan = (path, point, distance) => {
    const matchingGestures = path.flatMap(tag =>
      [...gestures].filter(([, gesture]) => gesture.tag === tag && recognizesPan(gesture, distance)),
    );
    if (!matchingGestures.length) return false;
    const [[handlerTag, {tag, isAnimated}]] = matchingGestures;
    const cancelsTouch = !phone.isIOS || windowsWithRecognizer.has(findWindow(tag));
    if (!cancelsTouch) phone.touch(phone.mountedNodes.get(path[0]), point);

    const emitGestureEvent = (event, state, progress, details) => {
      const [x, y] = [distance.x * progress, distance.y * progress];
      const payload = {
        handlerTag,
        state,
        numberOfPointers: 1,
        x: point.x + x,
        y: point.y + y,
        absoluteX: point.x + x,
        absoluteY: point.y + y,
        translationX: x,
        translationY: y,
        velocityX: distance.x * 5,
        velocityY: distance.y * 5,
        ...details,
      };
      if (isAnimated) phone.emitAnimationEvent(tag, event, payload);
      else phone.emitDeviceEvent(event, payload);
    };
    const [began, active, ended] = [2, 4, 5];
    const events = [
      ['onGestureHandlerStateChange', began, 0, {oldState: 0}],
      ['onGestureHandlerStateChange', active, 0.1, {oldState: began}],
      ...[0.25, 0.5, 0.75, 1].map(progress => ['onGestureHandlerEvent', active, progress]),
      ['onGestureHandlerStateChange', ended, 1, {oldState: active}],
    ];
    events.forEach((event, index) => phone.later(() => emitGestureEvent(...event), index * 16));
    return true;
  };

  /**
   * Returns whether a scroll view stops following a finger that leaves it. On Android, scroll views with a native
   * gesture do this by default.
   */
  phone.cancelsTouchOutside = tag =>
    !phone.isIOS &&
    [...gestures.values()].some(
      gesture =>
        gesture.tag === tag &&
        gesture.kind === 'NativeViewGestureHandler' &&
        gesture.config?.shouldCancelWhenOutside !== false,
    );

  return {
    modules: {
      WorkletsModule: phone.worklets,
      ReanimatedModule: phone.reanimated,
      RNGestureHandlerModule: {
        handleSetJSResponder() {},
        handleClearJSResponder() {},
        createGestureHandler: (kind, id, config) => updateGesture(id, {kind, config}),
        attachGestureHandler(id, tag, actionType) {
          const isAnimated = actionType === 1;
          updateGesture(id, {tag, isAnimated});
          phone.later(() => windowsWithRecognizer.add(findWindow(tag)));
        },
        updateGestureHandler: (id, config) => updateGesture(id, {config}),
        dropGestureHandler: id => void gestures.delete(id),
        flushOperations() {},
        install: () => true,
      },
    },
  };
};
