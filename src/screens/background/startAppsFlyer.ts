/*
 * Starts AppsFlyer and stores the campaign behind an install or an opened link. Both callbacks
 * filter what they receive before they call `storeAttribution`, and an accepted link also sends
 * signed-out players to onboarding. The link handler is registered before the SDK starts, like the
 * install listener.
 */
import {AppsflyerInstallResponses, AppsflyerStatus, AttributionPartners} from '@/constants/analytics';
import {goToOnboarding} from '@/navigation';
import type {DeepLinkResult, InstallData} from '@/platform/attribution';
import type {MMPService} from '@/services/MMPService';
import {selectAccessToken, store} from '@/store';

import {storeAttribution} from './storeAttribution';

function storeInstallAttribution({is_first_launch, af_status, media_source, campaign}: InstallData) {
  // Converting to a string accepts both `true` and `'true'`.
  const isFirstLaunch = String(is_first_launch) === 'true';
  // Later launches and organic installs leave the stored attribution as it is.
  if (!isFirstLaunch || af_status !== AppsflyerInstallResponses.nonOrganicInstall) return;
  storeAttribution(AttributionPartners.appsflyer, media_source, campaign);
}

function handleAppsFlyerLink({status, data}: DeepLinkResult) {
  if (status !== AppsflyerStatus.success || !(data?.media_source || data?.af_channel)) return;
  storeAttribution(AttributionPartners.appsflyer, data.media_source, data.campaign);
  // Reads the current token, because the player may have signed in since the subscription started.
  if (!selectAccessToken(store.getState())) goToOnboarding();
}

export async function startAppsFlyer(mmpService: MMPService) {
  // AppsFlyer reports the install only once, so subscribe before initializing it.
  const unsubscribeInstall = mmpService.onInstall(storeInstallAttribution);
  mmpService.handleAppsFlyerDeepLink(handleAppsFlyerLink);
  await mmpService.initAppsFlyer();
  return unsubscribeInstall;
}
