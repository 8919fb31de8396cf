import {useState} from 'react';
import type {RefreshControlProps as NativeProps} from 'react-native';

export type RefreshControlProps = Omit<NativeProps, 'refreshing' | 'onRefresh'> & {
  /** As long as what it gives back takes, there is a spinner. */
  onRefresh: () => unknown;
};

/**
 * Whoever has pulled sees that something is read, and nobody else: phones move the whole list down for it.
 */
export function usePullToRefresh(onRefresh: () => unknown) {
  const [isRefreshing, setIsPulled] = useState(false);
  const pull = async () => {
    setIsPulled(true);
    try {
      await onRefresh();
    } finally {
      setIsPulled(false);
    }
  };
  return {isRefreshing, refresh: () => void pull()};
}
