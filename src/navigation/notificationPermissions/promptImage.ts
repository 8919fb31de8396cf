import {images} from '@/platform/images';

let promptImage = {uri: '', isLoaded: false};

/** Preloads the image for our in-app notification prompt. */
export async function preloadPromptImage(uri: string) {
  if (promptImage.uri === uri) return;
  const image = {uri, isLoaded: false};
  promptImage = image;
  image.isLoaded = await images.prefetch(uri).catch(() => false);
  // Let the next call try again.
  if (!image.isLoaded && promptImage === image) promptImage = {uri: '', isLoaded: false};
}

/** Returns undefined if the image hasn't loaded yet. The prompt then opens without it. */
export const getLoadedPromptImage = () => (promptImage.isLoaded ? promptImage.uri : undefined);
