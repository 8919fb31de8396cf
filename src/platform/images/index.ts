import {Image as CachedImage} from 'expo-image';
import {Image} from 'react-native';

export interface Images {
  /** Downloads the image into the cache that the app's image components use. */
  prefetch(uri: string): Promise<boolean>;
  getSize(uri: string): Promise<{width: number; height: number}>;
}

export const images: Images = {
  prefetch: async uri => CachedImage.prefetch(uri),
  getSize: async uri => Image.getSize(uri),
};
