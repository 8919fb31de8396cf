import {useState} from 'react';
import type {RefreshControlProps as NativeProps} from 'react-native';

export type RefreshControlProps = Omit<NativeProps, 'refreshing' | 'onRefresh'> & {
  /** The spinner stays visible until the returned promise settles. */
  onRefresh: () => unknown;
};

/**
 * `isRefreshing` is only true after a pull. Automatic refreshes show no spinner, because iOS would push the whole list
 * down to make room for it.
 */
export function usePullToRefresh(onRefresh: () => unknown) {
  const [isRefreshing, setIsRefreshing] = useState(false);
  const refresh = async () => {
    setIsRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setIsRefreshing(false);
    }
  };
  return {isRefreshing, refresh: () => void refresh()};
}
