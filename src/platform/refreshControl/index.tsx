import {RefreshControl as NativeRefreshControl, type RefreshControlProps} from 'react-native';

/** One tint for both platforms, which name it differently. */
export const RefreshControl = ({tintColor, ...props}: RefreshControlProps) => (
  <NativeRefreshControl tintColor={tintColor} colors={tintColor ? [tintColor] : undefined} {...props} />
);
