import type {ComponentPropsWithRef, KeyboardEvent} from 'react';
import {Pressable, StyleSheet, View, type PressableProps} from 'react-native';

/** The space bar presses them too; without help it would only scroll the page. */
const choices = ['checkbox', 'switch', 'tab'];

function pressWithSpaceBar(event: KeyboardEvent<HTMLElement>) {
  const {key, repeat, target, currentTarget} = event;
  const isChoice = choices.includes(currentTarget.getAttribute('role') ?? '');
  if (key !== ' ' || target !== currentTarget || !isChoice) return;
  event.preventDefault();
  if (!repeat) currentTarget.click();
}

/** Reaches beyond its control, since a browser knows no `hitSlop`. */
function HitArea({slop}: {slop: PressableProps['hitSlop']}) {
  if (!slop) return null;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : slop;
  return <View style={[styles.area, {top: -top, right: -right, bottom: -bottom, left: -left}]} />;
}

export const Touchable = ({children, ...props}: ComponentPropsWithRef<typeof Pressable>) => (
  <Pressable {...props} {...{onKeyDown: pressWithSpaceBar}}>
    {state => (
      <>
        <HitArea slop={props.hitSlop} />
        {typeof children === 'function' ? children(state) : children}
      </>
    )}
  </Pressable>
);

const styles = StyleSheet.create({area: {position: 'absolute'}});
