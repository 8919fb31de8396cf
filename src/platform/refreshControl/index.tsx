import {Platform, RefreshControl as NativeRefreshControl} from 'react-native';

import {isLight} from '../isLight';
import {usePullToRefresh, type RefreshControlProps} from './usePullToRefresh';

/**
 * Refreshes a list when the player pulls it down. To turn this off, set `enabled` to false instead of removing this
 * component, which would remount the list on Android and reset its scroll position.
 */
export function RefreshControl({tintColor, enabled = true, onRefresh, ...props}: RefreshControlProps) {
  const {isRefreshing, refresh} = usePullToRefresh(onRefresh);
  // iOS ignores `enabled`, but removing the control doesn't remount the list there.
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
      // On Android, the spinner must contrast with the disc behind it.
      progressBackgroundColor={isLight(tintColor) ? '#303030' : '#FFFFFF'}
      {...props}
    />
  );
}
