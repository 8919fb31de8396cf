/*
 * Combines the path that loaded last with the failure state from `useImageRetry`, and reports the
 * result to the caller.
 */
import {useEffect, useState} from 'react';

import {useImageRetry} from './useImageRetry';

/** Tracks whether an image has loaded or failed. */
export function useLoadedState(path?: string | null, onLoadedChange?: (isLoaded: boolean) => void) {
  const {hasFailed, markAsFailed} = useImageRetry(path);
  const [loadedPath, setLoadedPath] = useState<typeof path>();
  // Comparing paths makes a new `path` count as not loaded right away, without a reset.
  const isLoaded = Boolean(path) && loadedPath === path && !hasFailed;
  useEffect(() => onLoadedChange?.(isLoaded), [onLoadedChange, isLoaded]);

  const markAsLoaded = () => setLoadedPath(path);
  return {isLoaded, hasFailed, markAsLoaded, markAsFailed};
}
