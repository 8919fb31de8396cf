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
  const details = page?.indexOf('details?') ?? -1;
  return {page, storeLink: `market://${details < 0 ? page : page?.slice(details)}`};
}

/** Opens the client's page in the store application, else on the web. */
export async function openAppStore() {
  const {page, storeLink} = getStoreUrls();
  if (!page || !storeLink) return;
  try {
    if (!(await links.canOpen(storeLink))) throw new Error('No store application');
    await links.open(storeLink);
  } catch {
    await links.open(page).catch(() => {});
  }
}
