import type {ComponentPropsWithRef, KeyboardEvent} from 'react';
import {Pressable, StyleSheet, View, type Insets, type PressableProps, type ViewStyle} from 'react-native';

import {TOUCH_SIZE} from './useTouchArea';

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
export const Touchable = ({children, ...props}: ComponentPropsWithRef<typeof Pressable>) => (
  <Pressable {...inBrowserWords(props)} {...{onKeyDown: pressWithSpaceBar}}>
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

const styles = StyleSheet.create({
  reach: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  finger: {flexShrink: 0, width: '100%', height: '100%', minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE},
});
