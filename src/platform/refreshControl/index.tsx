import {Platform, RefreshControl as NativeRefreshControl} from 'react-native';

import {isLight} from '../isLight';
import {usePullToRefresh, type RefreshControlProps} from './usePullToRefresh';

/**
 * One tint for both platforms, which name it differently. What can't be refreshed any more has one that isn't
 * `enabled`: without any, the list would be made anew and lose its place.
 */
export function RefreshControl({tintColor, enabled = true, onRefresh, ...props}: RefreshControlProps) {
  const {isRefreshing, refresh} = usePullToRefresh(onRefresh);
  // On iOS it stands beside the content, and can't be disabled.
  if (!enabled && Platform.OS === 'ios') return null;
  const colors = tintColor ? [tintColor] : undefined;
  return (
    <NativeRefreshControl
      refreshing={isRefreshing}
      onRefresh={refresh}
      enabled={enabled}
      tintColor={tintColor}
      colors={colors}
      // Android turns it on a disc, which is white by itself.
      progressBackgroundColor={isLight(tintColor) ? '#303030' : '#FFFFFF'}
      {...props}
    />
  );
}
