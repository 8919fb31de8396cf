import {Platform, RefreshControl as NativeRefreshControl, type RefreshControlProps} from 'react-native';

/**
 * One tint for both platforms, which name it differently. What can't be refreshed any more has one that isn't
 * `enabled`: without any, the list would be made anew and lose its place.
 */
export function RefreshControl({tintColor, enabled = true, ...props}: RefreshControlProps) {
  // On iOS it stands beside the content, and can't be disabled.
  if (!enabled && Platform.OS === 'ios') return null;
  const colors = tintColor ? [tintColor] : undefined;
  return <NativeRefreshControl enabled={enabled} tintColor={tintColor} colors={colors} {...props} />;
}
