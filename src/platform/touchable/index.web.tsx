import {
  useLayoutEffect,
  useRef,
  type ComponentPropsWithRef,
  type KeyboardEvent,
  type MouseEvent,
} from 'react';
import {Pressable, StyleSheet, View, type GestureResponderEvent, type PressableProps} from 'react-native';

import {activeTouch} from './activeTouch';
import {MIN_TOUCH_SIZE, toInsets} from './useTouchArea';

/** In React Native Web, the space bar presses only buttons. On controls with these roles, it would scroll the page. */
const rolesWithoutSpaceBar = ['checkbox', 'switch', 'tab'];

function pressWithSpaceBar(event: KeyboardEvent<HTMLElement>) {
  const {key, repeat, target, currentTarget} = event;
  if (key !== ' ' || target !== currentTarget) return;
  const role = currentTarget.getAttribute('role') ?? '';
  if (!rolesWithoutSpaceBar.includes(role)) return;
  event.preventDefault();
  if (!repeat) currentTarget.click();
}

/**
 * Converts accessibility props for browsers. Selected buttons need `aria-pressed`, and inaccessible controls must not
 * be focusable.
 */
function toBrowserProps({accessible, 'aria-selected': isSelected, ...props}: PressableProps): object {
  if (accessible === false) return {...props, accessibilityRole: undefined, role: 'none', tabIndex: -1};
  const isButton = (props.role ?? props.accessibilityRole) === 'button';
  return {...props, [isButton ? 'aria-pressed' : 'aria-selected']: isSelected};
}

type Props = ComponentPropsWithRef<typeof Pressable> & {onTouch?: () => void};

/** Returns handlers that call `onPress` only if the touch started on this control, as on iOS and Android. */
function useTouchHandlers({disabled, onPress, onTouch}: Props) {
  const mountedAt = useRef(0);
  useLayoutEffect(() => void (mountedAt.current = performance.now()), []);
  return {
    onPointerDown({currentTarget, timeStamp}: {currentTarget: unknown; timeStamp: number}) {
      // Ignores touches that started before this control mounted. They were meant for the element that it has replaced.
      if (timeStamp < mountedAt.current) return;
      // Ignores the touch even if the control is enabled before the touch ends, as on iOS and Android.
      if (disabled) return;
      // If the touch started on a nested control, that control has already set `control`.
      activeTouch.control ??= currentTarget as HTMLElement;
      onTouch?.();
    },
    onPress(event: GestureResponderEvent) {
      const {currentTarget, detail} = event as unknown as MouseEvent<HTMLElement>;
      // `detail` is 0 for clicks without a pointer, such as those of keyboards and screen readers.
      const hasPointer = detail > 0;
      if (!hasPointer || activeTouch.control === currentTarget) onPress?.(event);
    },
  };
}

function getTouchAreaStyle(hitSlop: PressableProps['hitSlop']) {
  if (!hitSlop) return undefined;
  const {top, right, bottom, left} = toInsets(hitSlop);
  return {top: -top, right: -right, bottom: -bottom, left: -left};
}

/**
 * Browsers don't support `hitSlop`, so a child view extends the touch area. Its size is set with CSS, because measuring
 * each control in a long list would be slow.
 */
export function Touchable({children, onTouch, ...props}: Props) {
  const touchHandlers = useTouchHandlers({...props, onTouch});
  return (
    <Pressable
      {...toBrowserProps(props)}
      {...{onKeyDown: pressWithSpaceBar}}
      {...(props.onPress && touchHandlers)}
    >
      {state => (
        <>
          <View style={[styles.touchArea, getTouchAreaStyle(props.hitSlop)]}>
            <View style={styles.minTouchArea} />
          </View>
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  touchArea: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  minTouchArea: {
    flexShrink: 0,
    width: '100%',
    height: '100%',
    minWidth: MIN_TOUCH_SIZE,
    minHeight: MIN_TOUCH_SIZE,
  },
});
