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

function storeAttribution(partner: AttributionPartners, channel?: string, campaign?: string) {
  store.dispatch(setAttributionChannel({channel: channel ?? null}));
  store.dispatch(setAttributionCampaign({campaign: campaign ?? null}));
  store.dispatch(setAttributionPartner({partner}));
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

const isTesterLink = (url: string) => url.toLowerCase().startsWith(baseConfig.steerableBuildPrefix);

/** AppsFlyer reports the install only once, so subscribe before initializing it. */
async function startAppsFlyer(mmpService: MMPService) {
  const unsubscribeInstall = mmpService.onInstall(storeInstallAttribution);
  mmpService.handleAppsFlyerDeepLink(handleAppsFlyerLink);
  await mmpService.initAppsFlyer();
  return unsubscribeInstall;
}

async function startAdjust(mmpService: MMPService) {
  mmpService.initializeAdjust(storeAdjustAttribution);
  links.subscribe(storeAdjustAttribution);

  const launchURL = await links.getInitialURL();
  if (!launchURL) return;
  if (!isTesterLink(launchURL)) mmpService.handleAdjustDeepLink(launchURL);
  storeAdjustAttribution(launchURL);
}

async function setupMMP(mmpService: MMPService) {
  const unsubscribeInstall = await startAppsFlyer(mmpService);
  await startAdjust(mmpService);
  return unsubscribeInstall;
}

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
