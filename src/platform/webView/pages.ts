import {links} from '../links';

/** What a page can show itself. Telephone numbers, mail and other apps are for the system. */
export const isWebUrl = (url: string) => /^(https?|about|blob|data):/i.test(url);

export const openExternalUrl = (url: string) => void links.open(url).catch(() => {});

/** Also when the field belongs to a frame inside the page. */
export const blurScript = 'document.activeElement && document.activeElement.blur()';
