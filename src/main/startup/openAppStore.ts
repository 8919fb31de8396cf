/*
 * Turns the configured store page into a link for the platform's store app and falls back to the
 * page itself if that link can't be opened. Without a configured page, nothing happens.
 */
import {ContentTypes} from '@/constants/remoteConfig';
import {links} from '@/platform/links';
import {configService} from '@/services/ConfigService';
import {isAndroid} from '@/utils';

function getStoreUrls() {
  if (!isAndroid()) {
    const page = configService.getUrl(ContentTypes.IOS_APP_STORE);
    return {page, storeLink: page?.replace('https://', 'itms-apps://')};
  }
  const page = configService.getUrl(ContentTypes.ANDROID_PLAY_STORE);
  const detailsIndex = page?.indexOf('details?') ?? -1;
  return {page, storeLink: `market://${detailsIndex < 0 ? page : page?.slice(detailsIndex)}`};
}

/** Opens the app's page in the store app or, if that fails, in the browser. */
export async function openAppStore() {
  const {page, storeLink} = getStoreUrls();
  if (!page || !storeLink) return;
  try {
    if (!(await links.canOpen(storeLink))) throw new Error('The store app is not installed');
    await links.open(storeLink);
  } catch {
    await links.open(page).catch(() => {});
  }
}
