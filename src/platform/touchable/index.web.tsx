import type {ComponentPropsWithRef, KeyboardEvent} from 'react';
import {Pressable, StyleSheet, View, type Insets, type StyleProp, type ViewStyle} from 'react-native';

import {useTouchArea} from './useTouchArea';

/** The space bar presses them too; without help it would only scroll the page. */
const choices = ['checkbox', 'switch', 'tab'];

function pressWithSpaceBar(event: KeyboardEvent<HTMLElement>) {
  const {key, repeat, target, currentTarget} = event;
  const isChoice = choices.includes(currentTarget.getAttribute('role') ?? '');
  if (key !== ' ' || target !== currentTarget || !isChoice) return;
  event.preventDefault();
  if (!repeat) currentTarget.click();
}

/** A browser knows no `hitSlop`, so a view reaches beyond the control, counted from within its border. */
function HitArea({reach, style}: {reach: Required<Insets>; style: StyleProp<ViewStyle>}) {
  const {borderWidth = 0} = StyleSheet.flatten(style) ?? {};
  const [top, right, bottom, left] = [reach.top, reach.right, reach.bottom, reach.left].map(
    distance => -distance - borderWidth,
  );
  return <View style={{position: 'absolute', top, right, bottom, left}} />;
}

export function Touchable({children, ...props}: ComponentPropsWithRef<typeof Pressable>) {
  const {hitSlop, onLayout} = useTouchArea(props);
  const {style} = props;
  return (
    <Pressable {...props} onLayout={onLayout} {...{onKeyDown: pressWithSpaceBar}}>
      {state => (
        <>
          <HitArea reach={hitSlop} style={typeof style === 'function' ? style(state) : style} />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}
