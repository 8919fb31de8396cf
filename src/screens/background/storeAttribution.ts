import type {AttributionPartners} from '@/constants/analytics';
import {store} from '@/store';
import {setAttributionCampaign, setAttributionChannel, setAttributionPartner} from '@/store/registration';

/** Stores the ad campaign that brought the player to the app. */
export function storeAttribution(partner: AttributionPartners, channel?: string, campaign?: string) {
  store.dispatch(setAttributionChannel({channel: channel ?? null}));
  store.dispatch(setAttributionCampaign({campaign: campaign ?? null}));
  store.dispatch(setAttributionPartner({partner}));
}
