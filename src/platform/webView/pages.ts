import {links} from '../links';

/** Returns false for URLs that open other apps, such as `tel:` and `mailto:`. */
export const isWebUrl = (url: string) => /^(https?|about|blob|data):/i.test(url);

export const openExternalUrl = (url: string) => void links.open(url).catch(() => {});

/** Removes focus from the active field, even if it's in a frame on the page. */
export const blurScript = 'document.activeElement && document.activeElement.blur()';
