/*
 * Loads pictures in browsers through an image element that is never added to the page, and reads
 * their size from it.
 */
import type {Images} from './index';

const loadImage = (uri: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new window.Image();
    image.onload = () => resolve(image);
    image.onerror = reject;
    // Assigning `src` starts the download, so the handlers are set first.
    image.src = uri;
  });

export const images: Images = {
  // A failed download rejects instead of returning `false`.
  prefetch: async uri => Boolean(await loadImage(uri)),
  getSize: async uri => {
    const {naturalWidth, naturalHeight} = await loadImage(uri);
    return {width: naturalWidth, height: naturalHeight};
  },
};
