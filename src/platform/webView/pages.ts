import {links} from '../links';

/** Returns false for URLs that open other apps, such as `tel:` and `mailto:`. */
export const isWebUrl = (url: string) => /^(https?|about|blob|data):/i.test(url);

export const openExternalUrl = (url: string) => void links.open(url).catch(() => {});

/** Removes the focus from the active field, even in a frame of the page. */
export const blurScript = 'document.activeElement && document.activeElement.blur()';
