import {useEffect, useState} from 'react';

import {ImageType} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';

import {useImageRetry} from './useImageRetry';

type Options = Pick<ImageAsset, 'path' | 'type'> & {
  hasFallback: boolean;
  /** Treats photos that fail to load as missing. SVGs that fail always count as missing. */
  replacesFailedPhotos: boolean;
  onLoadedChange?: (isLoaded: boolean) => void;
};

/** Tracks whether an image has loaded, or is missing and needs a fallback. */
export function useImageState({path, type, hasFallback, replacesFailedPhotos, onLoadedChange}: Options) {
  const {hasFailed, markAsFailed} = useImageRetry(path);
  const [loadedPath, setLoadedPath] = useState<typeof path>();
  const isLoaded = Boolean(path) && loadedPath === path && !hasFailed;
  useEffect(() => onLoadedChange?.(isLoaded), [onLoadedChange, isLoaded]);

  /** The type on mount. Cleared for good if the image is missing and there is no fallback. */
  const [visibleType, setVisibleType] = useState(type);
  const isFailureIgnored = visibleType === ImageType.image && !replacesFailedPhotos;
  const isMissing = !path || (hasFailed && !isFailureIgnored);
  if (isMissing && !hasFallback && visibleType) setVisibleType(undefined);

  const markAsLoaded = () => setLoadedPath(path);
  return {isMissing, isLoaded, visibleType, markAsLoaded, markAsFailed};
}
