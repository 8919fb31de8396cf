import {links} from '@/platform/links';

/** Ignores errors, because there is no fallback if the device can't open the URL or the settings. */
async function ignoreErrors(open: () => Promise<void>) {
  try {
    await open();
  } catch {}
}

/** Opens a URL in the browser, or in the app that handles it. */
export const openExternalUrl = (url: string) => ignoreErrors(() => links.open(url));

export const openSettings = () => ignoreErrors(() => links.openSettings());
