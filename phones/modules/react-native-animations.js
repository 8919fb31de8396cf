/** react-native-worklets, react-native-reanimated and react-native-gesture-handler. */
module.exports = phone => {
  const gestures = new Map();
  const change = (id, more) => void gestures.set(id, {...gestures.get(id), ...more});

  /** What a finger must move before a gesture is its, and what it must not: each way has a least and a most. */
  function takes({kind, config = {}}, by) {
    const passes = (name, axis) =>
      by[axis] <= (config[`${name}Start`] ?? -Infinity) || by[axis] >= (config[`${name}End`] ?? Infinity);
    const activeNames = ['activeOffsetX', 'activeOffsetY'].filter(
      name => `${name}Start` in config || `${name}End` in config,
    );
    const fails = ['X', 'Y'].some(axis => passes(`failOffset${axis}`, axis.toLowerCase()));
    const isActive = !activeNames.length || activeNames.some(name => passes(name, name.at(-1).toLowerCase()));
    return kind === 'PanGestureHandler' && config.enabled !== false && isActive && !fails;
  }

  /**
   * On iOS a gesture takes the finger from a button only in a window that is known by then. Each view that gets a gesture
   * makes its own known, but modals and what is drawn out of sight have none.
   */
  const knownWindows = new Set();
  function windowOf(tag) {
    const {name, props} = phone.mountedNodes.get(tag) ?? {props: {activityState: 0}};
    if (name === 'RNSFullWindowOverlay') return tag;
    if (name === 'RNSModalScreen' || props.activityState === 0) return undefined;
    const parent = phone.getParentTag(tag);
    return parent === undefined ? 'client' : windowOf(parent);
  }

  /** Answers whether a view on this path, the innermost first, has a gesture that takes the finger's way. */
  phone.pan = (path, point, by) => {
    const found = path.flatMap(tag => [...gestures].filter(([, one]) => one.tag === tag && takes(one, by)));
    if (!found.length) return false;
    const [[handlerTag, {tag, isAnimated}]] = found;
    if (phone.isIOS && !knownWindows.has(windowOf(tag))) phone.touch(phone.mountedNodes.get(path[0]), point);
    const tell = (name, state, share, more) => {
      const [x, y] = [by.x * share, by.y * share];
      const details = {
        handlerTag,
        state,
        numberOfPointers: 1,
        x: point.x + x,
        y: point.y + y,
        absoluteX: point.x + x,
        absoluteY: point.y + y,
        translationX: x,
        translationY: y,
        velocityX: by.x * 5,
        velocityY: by.y * 5,
        ...more,
      };
      if (isAnimated) phone.emitAnimationEvent(tag, name, details);
      else phone.emitDeviceEvent(name, details);
    };
    const [began, active, ended] = [2, 4, 5];
    const steps = [
      ['onGestureHandlerStateChange', began, 0, {oldState: 0}],
      ['onGestureHandlerStateChange', active, 0.1, {oldState: began}],
      ...[0.25, 0.5, 0.75, 1].map(share => ['onGestureHandlerEvent', active, share]),
      ['onGestureHandlerStateChange', ended, 1, {oldState: active}],
    ];
    steps.forEach((step, index) => phone.later(() => tell(...step), index * 16));
    return true;
  };

  /** On Android a list with a gesture of its own lets go of a finger that leaves it, unless it is told not to. */
  phone.cancelsTouchOutside = tag =>
    !phone.isIOS &&
    [...gestures.values()].some(
      one =>
        one.tag === tag &&
        one.kind === 'NativeViewGestureHandler' &&
        one.config?.shouldCancelWhenOutside !== false,
    );

  return {
    modules: {
      WorkletsModule: phone.worklets,
      ReanimatedModule: phone.reanimated,
      RNGestureHandlerModule: {
        handleSetJSResponder() {},
        handleClearJSResponder() {},
        createGestureHandler: (kind, id, config) => change(id, {kind, config}),
        attachGestureHandler(id, tag, way) {
          change(id, {tag, isAnimated: way === 1});
          phone.later(() => knownWindows.add(windowOf(tag)));
        },
        updateGestureHandler: (id, config) => change(id, {config}),
        dropGestureHandler: id => void gestures.delete(id),
        flushOperations() {},
        install: () => true,
      },
    },
  };
};
