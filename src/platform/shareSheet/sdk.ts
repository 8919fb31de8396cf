import type {ShareSheet} from './index';

const mailTo = (message: string) => `mailto:?body=${encodeURIComponent(message)}`;

/** What a browser can share differs; where there is no sheet at all, the message becomes an e-mail. */
export const sdk: ShareSheet = {
  async open({message, image}) {
    if (!navigator.share) {
      window.location.assign(mailTo(message));
      return;
    }
    const content: ShareData = {text: message};
    if (image) {
      const files = [new File([await (await fetch(image)).blob()], 'entry.png', {type: 'image/png'})];
      if (navigator.canShare?.({...content, files})) content.files = files;
    }
    try {
      await navigator.share(content);
    } catch (cause) {
      const wasClosed = cause instanceof DOMException && cause.name === 'AbortError';
      if (!wasClosed) throw cause;
    }
  },
};
