import {useRef} from 'react';
import {ActivityIndicator, StyleSheet, View, type GestureResponderEvent} from 'react-native';

import {usePullToRefresh, type RefreshControlProps} from './usePullToRefresh';

const FAR_ENOUGH = 80;

/** Browsers have none. This one shows no pull, but a finger that draws a list down from its top refreshes it here too. */
export function RefreshControl({
  onRefresh,
  tintColor,
  enabled = true,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  const start = useRef<number | null>(null);
  const {isRefreshing, refresh} = usePullToRefresh(onRefresh);

  const touch = {
    onTouchStart({currentTarget, nativeEvent}: GestureResponderEvent) {
      const isAtTop = !currentTarget.firstElementChild?.scrollTop;
      start.current = isAtTop ? nativeEvent.touches[0]!.pageY : null;
    },
    onTouchEnd({nativeEvent}: GestureResponderEvent) {
      const isFarEnough =
        start.current !== null && nativeEvent.changedTouches[0]!.pageY - start.current > FAR_ENOUGH;
      if (isFarEnough && enabled && !isRefreshing) refresh();
    },
  };

  return (
    <View style={style} {...touch}>
      {children}
      {isRefreshing && (
        <ActivityIndicator
          accessibilityLabel="Refreshing"
          color={tintColor}
          style={[styles.indicator, {top: 16 + progressViewOffset}]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  indicator: {
    position: 'absolute',
    alignSelf: 'center',
    padding: 8,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
});
