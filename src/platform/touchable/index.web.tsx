import type {ComponentPropsWithRef, KeyboardEvent} from 'react';
import {Pressable, StyleSheet, View, type PressableProps} from 'react-native';

import {MIN_TOUCH_SIZE, toInsets} from './useTouchArea';
import {useTouchHandlers} from './useTouchHandlers';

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
 * Adapts accessibility props for browsers. Selected buttons need `aria-pressed`, and inaccessible controls must not be
 * focusable.
 */
function toBrowserProps({accessible, 'aria-selected': isSelected, ...props}: PressableProps): object {
  if (accessible === false) return {...props, accessibilityRole: undefined, role: 'none', tabIndex: -1};
  const isButton = (props.role ?? props.accessibilityRole) === 'button';
  return {...props, [isButton ? 'aria-pressed' : 'aria-selected']: isSelected};
}

type Props = ComponentPropsWithRef<typeof Pressable> & {onTouch?: () => void};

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
  const {onPress, disabled} = props;
  const touchHandlers = useTouchHandlers({disabled, onPress, onTouch});
  const browserProps = {...toBrowserProps(props), onKeyDown: pressWithSpaceBar};
  return (
    <Pressable {...browserProps} {...(onPress && touchHandlers)}>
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
