import {Platform, RefreshControl as NativeRefreshControl} from 'react-native';

import {isLight} from '../isLight';
import {usePullToRefresh, type RefreshControlProps} from './usePullToRefresh';

/**
 * Refreshes a list when the player pulls it down. To turn it off, set `enabled` to false. If you remove it, Android
 * remounts the list, which loses its scroll position.
 */
export function RefreshControl({tintColor, enabled = true, onRefresh, ...props}: RefreshControlProps) {
  const {isRefreshing, refresh} = usePullToRefresh(onRefresh);
  // iOS ignores `enabled`, and doesn't remount the list when the control is removed.
  if (!enabled && Platform.OS === 'ios') return null;
  const colors = tintColor ? [tintColor] : undefined;
  return (
    <NativeRefreshControl
      refreshing={isRefreshing}
      onRefresh={refresh}
      enabled={enabled}
      // iOS uses `tintColor`, and Android uses `colors`.
      tintColor={tintColor}
      colors={colors}
      // Android shows the spinner on a disc, which is white by default.
      progressBackgroundColor={isLight(tintColor) ? '#303030' : '#FFFFFF'}
      {...props}
    />
  );
}
