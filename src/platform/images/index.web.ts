import type {Images} from './index';

/** The browser keeps what it has loaded, so asking again costs nothing. */
const load = (uri: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new window.Image();
    image.onload = () => resolve(image);
    image.onerror = reject;
    image.src = uri;
  });

export const images: Images = {
  prefetch: async uri => Boolean(await load(uri)),
  getSize: async uri => {
    const {naturalWidth, naturalHeight} = await load(uri);
    return {width: naturalWidth, height: naturalHeight};
  },
};
