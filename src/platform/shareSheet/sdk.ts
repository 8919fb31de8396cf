import type {ShareSheet} from './index';

/** Falls back to an email if the browser has no share sheet. Omits the image if the browser can't share files. */
export const sdk: ShareSheet = {
  async open({message, image}) {
    if (!navigator.share) {
      window.location.assign(`mailto:?body=${encodeURIComponent(message)}`);
      return;
    }
    const content: ShareData = {text: message};
    if (image) {
      const blob = await (await fetch(image)).blob();
      const files = [new File([blob], 'entry.png', {type: 'image/png'})];
      if (navigator.canShare?.({...content, files})) content.files = files;
    }
    try {
      await navigator.share(content);
    } catch (error) {
      const wasCanceled = error instanceof DOMException && error.name === 'AbortError';
      if (!wasCanceled) throw error;
    }
  },
};
