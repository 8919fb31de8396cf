import {Image as CachedImage} from 'expo-image';
import {Image} from 'react-native';

/** Pictures that are fetched before they are shown. */
export interface Images {
  /** Whether the picture is in the cache afterwards. */
  prefetch(uri: string): Promise<boolean>;
  getSize(uri: string): Promise<{width: number; height: number}>;
}

export const images: Images = {
  // Into the cache that the client's pictures are drawn from.
  prefetch: async uri => CachedImage.prefetch(uri),
  getSize: async uri => Image.getSize(uri),
};
