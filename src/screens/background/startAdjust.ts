/*
 * Starts Adjust and stores the campaign from links that carry its parameters, both from the link
 * that launched the app and from later ones.
 */
import {AttributionPartners} from '@/constants/analytics';
import {baseConfig} from '@/constants/edition';
import {links} from '@/platform/links';
import type {MMPService} from '@/services/MMPService';
import {parseURLParams} from '@/utils';

import {storeAttribution} from './storeAttribution';

function storeAdjustAttribution(url: string) {
  const parameters = parseURLParams(url);
  // Links without `adj_t` must not replace a stored attribution.
  if (!parameters?.adj_t) return;
  storeAttribution(AttributionPartners.adjust, parameters.adj_adgroup ?? '', parameters.adj_campaign ?? '');
}

const isTesterLink = (url: string) => url.toLowerCase().startsWith(baseConfig.steerableBuildPrefix);

export async function startAdjust(mmpService: MMPService) {
  mmpService.initializeAdjust(storeAdjustAttribution);
  // Subscribes before the `await`, so links that arrive during it aren't missed.
  links.subscribe(storeAdjustAttribution);

  const launchURL = await links.getInitialURL();
  if (!launchURL) return;
  // Tester links skip only this call; their parameters are still stored.
  if (!isTesterLink(launchURL)) mmpService.handleAdjustDeepLink(launchURL);
  storeAdjustAttribution(launchURL);
}
