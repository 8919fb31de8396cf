import {useContext, useRef, type ComponentPropsWithRef, type ReactNode} from 'react';
import type {GestureResponderEvent, StyleProp, ViewStyle} from 'react-native';

import {RowIdContext} from '@/components/lists/RowIdContext';
import {useQueuedHandler} from '@/components/useQueuedHandler';
import {Touchable} from '@/platform/touchable';
import {detectDoubleTap} from '@/platform/touchable/doubleTaps';

export type PressableOpacityProps = Omit<ComponentPropsWithRef<typeof Touchable>, 'children' | 'style'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** False keeps a disabled control's look, as while its own request runs. */
  visualDisable?: boolean;
  disabledOpacity?: number;
  activeOpacity?: number;
  /** For what a second press takes back, and what comes to lie where another press has just been. */
  countsDoubleTapOnce?: boolean;
};

/**
 * A busy phone hands on both halves of a double tap at once, before the first could disable its control or open the
 * next screen. The second one was meant for neither.
 */
function useSinglePress({
  onPress,
  countsDoubleTapOnce,
}: {
  onPress: (event: GestureResponderEvent) => void;
  countsDoubleTapOnce: boolean;
}) {
  const answer = useQueuedHandler(onPress);
  const isAnswering = useRef(false);
  return (event: GestureResponderEvent) => {
    if (isAnswering.current) return;
    isAnswering.current = true;
    // What the first press changes is drawn by then.
    void Promise.resolve().then(() => (isAnswering.current = false));
    const isIntended = !detectDoubleTap(isAnswering, event) || !countsDoubleTapOnce;
    if (isIntended) answer(event);
  };
}

/** No row's id, not even the missing one of a control outside of lists. */
const untouched = Symbol('untouched');

/** A list may draw another row here while the finger is down. A tap belongs to what was touched, or to nobody. */
function useOwnTaps(onPress: PressableOpacityProps['onPress']) {
  const row = useContext(RowIdContext);
  const touched = useRef<unknown>(untouched);
  return {
    onTouch: () => void (touched.current = row),
    // The list scrolls instead.
    onTouchCancel: () => void (touched.current = untouched),
    onPress: (event: GestureResponderEvent) => {
      const touchedRow = touched.current;
      touched.current = untouched;
      // A keyboard and a screen reader press without a touch.
      if (touchedRow === untouched || touchedRow === row) onPress?.(event);
    },
  };
}

/** What every control stands on: its opacity tells whether it is pressed or disabled. */
export function PressableOpacity({
  disabled = false,
  visualDisable = true,
  disabledOpacity = 0.3,
  activeOpacity = 0.5,
  countsDoubleTapOnce = false,
  onPress,
  style,
  children,
  ...props
}: PressableOpacityProps) {
  const {onPress: ownPress, ...touches} = useOwnTaps(disabled ? undefined : onPress);
  const press = useSinglePress({onPress: ownPress, countsDoubleTapOnce});
  const opacity = (pressed: boolean) => {
    if (disabled && visualDisable) return disabledOpacity;
    return pressed ? activeOpacity : 1;
  };
  return (
    <Touchable
      accessibilityRole="button"
      {...props}
      disabled={disabled}
      // Else the parts of a pale control show through each other on Android.
      needsOffscreenAlphaCompositing={Boolean(disabled)}
      {...(onPress && {...touches, onPress: press})}
      style={({pressed}) => [{opacity: opacity(pressed)}, style]}
    >
      {children}
    </Touchable>
  );
}
