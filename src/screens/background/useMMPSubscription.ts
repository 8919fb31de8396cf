import {useEffect} from 'react';

import {AppsflyerInstallResponses, AppsflyerStatus, AttributionPartners} from '@/constants/analytics';
import {baseConfig} from '@/constants/edition';
import {goToOnboarding} from '@/navigation';
import type {DeepLinkResult, InstallData} from '@/platform/attribution';
import {links} from '@/platform/links';
import {useMMPService} from '@/services';
import type {MMPService} from '@/services/MMPService';
import {selectAccessToken, store} from '@/store';
import {setAttributionCampaign, setAttributionChannel, setAttributionPartner} from '@/store/registration';
import {parseURLParams, reportError} from '@/utils';

/** Stores which ad brought the player to the app. Starts once the app is bootstrapped. */
export function useMMPSubscription(isBootstrapped: boolean) {
  const mmpService = useMMPService();

  useEffect(() => {
    if (!isBootstrapped) return;
    // Still undefined if the screen unmounts during setup. In that case, the subscription stays active so that the
    // install data isn't lost.
    let unsubscribeInstall: (() => void) | undefined;
    setupMMP(mmpService)
      .then(unsubscribe => (unsubscribeInstall = unsubscribe))
      .catch(reportError);
    return () => unsubscribeInstall?.();
  }, [isBootstrapped, mmpService]);
}

/** Starts AppsFlyer, and then Adjust. Returns a function that stops listening for install data. */
async function setupMMP(mmpService: MMPService) {
  // AppsFlyer reports the install only once, so subscribe before initializing it.
  const unsubscribeInstall = mmpService.onInstall(storeInstallAttribution);
  mmpService.handleAppsFlyerDeepLink(handleAppsFlyerLink);
  await mmpService.initAppsFlyer();

  mmpService.initializeAdjust(storeAdjustAttribution);
  links.subscribe(storeAdjustAttribution);
  const launchURL = await links.getInitialURL();
  if (launchURL) {
    const isTesterLink = launchURL.toLowerCase().startsWith(baseConfig.steerableBuildPrefix);
    if (!isTesterLink) mmpService.handleAdjustDeepLink(launchURL);
    storeAdjustAttribution(launchURL);
  }
  return unsubscribeInstall;
}

function storeInstallAttribution({is_first_launch, af_status, media_source, campaign}: InstallData) {
  const isFirstLaunch = String(is_first_launch) === 'true';
  if (!isFirstLaunch || af_status !== AppsflyerInstallResponses.nonOrganicInstall) return;
  storeAttribution(AttributionPartners.appsflyer, media_source, campaign);
}

function handleAppsFlyerLink({status, data}: DeepLinkResult) {
  if (status !== AppsflyerStatus.success || !(data?.media_source || data?.af_channel)) return;
  storeAttribution(AttributionPartners.appsflyer, data.media_source, data.campaign);
  // Reads the current token, because the player may have signed in since the subscription started.
  if (!selectAccessToken(store.getState())) goToOnboarding();
}

function storeAdjustAttribution(url: string) {
  const parameters = parseURLParams(url);
  if (!parameters?.adj_t) return;
  storeAttribution(AttributionPartners.adjust, parameters.adj_adgroup ?? '', parameters.adj_campaign ?? '');
}

function storeAttribution(partner: AttributionPartners, channel?: string, campaign?: string) {
  store.dispatch(setAttributionChannel({channel: channel ?? null}));
  store.dispatch(setAttributionCampaign({campaign: campaign ?? null}));
  store.dispatch(setAttributionPartner({partner}));
}
