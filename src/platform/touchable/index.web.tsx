import {
  useLayoutEffect,
  useRef,
  type ComponentPropsWithRef,
  type KeyboardEvent,
  type MouseEvent,
} from 'react';
import {
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type Insets,
  type PressableProps,
  type ViewStyle,
} from 'react-native';

import {MIN_TOUCH_SIZE} from './useTouchArea';

/** The space bar presses them too; without help it would only scroll the page. */
const choices = ['checkbox', 'switch', 'tab'];

function pressWithSpaceBar(event: KeyboardEvent<HTMLElement>) {
  const {key, repeat, target, currentTarget} = event;
  const isChoice = choices.includes(currentTarget.getAttribute('role') ?? '');
  if (key !== ' ' || target !== currentTarget || !isChoice) return;
  event.preventDefault();
  if (!repeat) currentTarget.click();
}

/** Browsers know buttons that are pressed, not selected, and take every pressable for a control. */
function inBrowserWords({accessible, 'aria-selected': isSelected, ...props}: PressableProps): object {
  if (accessible === false) return {...props, accessibilityRole: undefined, role: 'none', tabIndex: -1};
  const isButton = (props.role ?? props.accessibilityRole) === 'button';
  return {...props, [isButton ? 'aria-pressed' : 'aria-selected']: isSelected};
}

type Props = ComponentPropsWithRef<typeof Pressable> & {onTouch?: () => void};

/** The control that the pointer came down on, if any. */
let touched: HTMLElement | undefined;

/**
 * Browsers click what lies beneath a finger as it is lifted, which may have moved there meanwhile. As on phones, a tap
 * belongs to what was touched.
 */
function redirect(event: PointerEvent) {
  if (event.pointerType !== 'touch' || !touched || touched.contains(event.target as Node)) return;
  event.stopPropagation();
  event.preventDefault();
  if (touched.isConnected) touched.click();
}

/** What has slid beneath the finger meanwhile isn't focused either. */
function keepFocus(event: globalThis.MouseEvent) {
  if (touched && !touched.contains(event.target as Node)) event.preventDefault();
}

globalThis.document?.addEventListener('pointerdown', () => (touched = undefined), true);
globalThis.document?.addEventListener('mousedown', keepFocus, true);
globalThis.document?.addEventListener('click', redirect as (event: Event) => void, true);

function useTouch({disabled, onPress, onTouch}: Props) {
  const shownSince = useRef(0);
  useLayoutEffect(() => void (shownSince.current = performance.now()), []);
  return {
    onPointerDown({currentTarget, timeStamp}: {currentTarget: unknown; timeStamp: number}) {
      // A busy browser hands on a touch late, to what has come to lie there since.
      if (timeStamp < shownSince.current) return;
      // It may take presses by the time the finger is lifted, but phones count none that began before.
      if (disabled) return;
      // A control within this one has heard of it first.
      touched ??= currentTarget as HTMLElement;
      onTouch?.();
    },
    onPress(event: GestureResponderEvent) {
      const {currentTarget, detail} = event as unknown as MouseEvent<HTMLElement>;
      // A keyboard and a screen reader click without a pointer.
      if (!detail || touched === currentTarget) onPress?.(event);
    },
  };
}

function around(slop: PressableProps['hitSlop']): ViewStyle | undefined {
  if (!slop) return undefined;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  }: Insets = typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
  return {top: -top, right: -right, bottom: -bottom, left: -left};
}

/**
 * A browser knows no `hitSlop`, so a view reaches beyond the control, at least as far as a finger needs. Its styles
 * alone see to that: lists have many controls, and to measure each costs more than to draw it.
 */
export function Touchable({children, onTouch, ...props}: Props) {
  const touch = useTouch({...props, onTouch});
  return (
    <Pressable {...inBrowserWords(props)} {...{onKeyDown: pressWithSpaceBar}} {...(props.onPress && touch)}>
      {state => (
        <>
          <View style={[styles.reach, around(props.hitSlop)]}>
            <View style={styles.finger} />
          </View>
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  reach: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  finger: {flexShrink: 0, width: '100%', height: '100%', minWidth: MIN_TOUCH_SIZE, minHeight: MIN_TOUCH_SIZE},
});
