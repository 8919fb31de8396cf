import {links} from '@/platform/links';

/** Where nothing can open it, there is nothing better to offer. */
async function tryTo(open: () => Promise<void>) {
  try {
    await open();
  } catch {}
}

/** Hands an address to the system: a browser, or the app that it belongs to. */
export const openExternalUrl = (url: string) => tryTo(() => links.open(url));

export const openSettings = () => tryTo(() => links.openSettings());
