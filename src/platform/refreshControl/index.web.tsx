/*
 * Detects a pull by comparing where a touch starts and ends, then runs `refresh`, which shows a
 * spinner over the list until `onRefresh` settles. The start position is kept in a ref, because
 * changing it needs no new render.
 */
import {useRef} from 'react';
import {ActivityIndicator, StyleSheet, View, type GestureResponderEvent} from 'react-native';

import {usePullToRefresh, type RefreshControlProps} from './usePullToRefresh';

/** In points. */
const MIN_PULL_DISTANCE = 80;

/** Replaces the native control in browsers. The list doesn't move during a pull. */
export function RefreshControl({
  onRefresh,
  tintColor,
  enabled = true,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  /** Null if the list wasn't at the top when the touch started. */
  const touchStartY = useRef<number | null>(null);
  const {isRefreshing, refresh} = usePullToRefresh(onRefresh);

  const touchHandlers = {
    onTouchStart({currentTarget, nativeEvent}: GestureResponderEvent) {
      // The first child must be the scrolling element. A `scrollTop` of 0, or no child at all,
      // counts as being at the top.
      const isAtTop = !currentTarget.firstElementChild?.scrollTop;
      touchStartY.current = isAtTop ? nativeEvent.touches[0]!.pageY : null;
    },
    onTouchEnd({nativeEvent}: GestureResponderEvent) {
      if (touchStartY.current === null || !enabled || isRefreshing) return;
      // The lifted finger is only in `changedTouches`. A touch from 200 to 290 moves 90 points and
      // refreshes the list, but one that ends at 280 doesn't, because 80 isn't more than the
      // minimum.
      const distance = nativeEvent.changedTouches[0]!.pageY - touchStartY.current;
      if (distance > MIN_PULL_DISTANCE) refresh();
    },
  };

  // The spinner must come after `children`, or `onTouchStart` would read its scroll position
  // instead of the list's.
  return (
    <View style={style} {...touchHandlers}>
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
