import {Image} from 'react-native';

/** Pictures that are fetched before they are shown. */
export interface Images {
  /** Whether the picture is in the cache afterwards. */
  prefetch(uri: string): Promise<boolean>;
  getSize(uri: string): Promise<{width: number; height: number}>;
}

export const images: Images = {
  prefetch: uri => Image.prefetch(uri),
  getSize: uri => Image.getSize(uri),
};
