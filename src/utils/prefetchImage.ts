import {images} from '@/platform/images';

/** `uri` is empty if no URL was given. `cached` means that the image appears without a delay. */
export type PrefetchedImage = {uri: string; cached: boolean; aspectRatio?: number};

export async function prefetchImage(uri?: string | null): Promise<PrefetchedImage> {
  if (!uri) return {uri: '', cached: false};

  const cached = await images.prefetch(uri).catch(() => false);
  if (!cached) return {uri, cached: false};

  const size = await images.getSize(uri).catch(() => undefined);
  return size?.width && size.height ? {uri, cached, aspectRatio: size.width / size.height} : {uri, cached};
}
