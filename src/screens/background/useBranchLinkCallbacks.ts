/*
 * Creates the handlers that decide what a marketing link does. A handler resolves to true if it
 * has dealt with the link and to false to leave it to the next one, so the caller's order matters:
 * a referral with a deep link path can be taken by either of two handlers. The two attribution
 * handlers only act for signed-out visitors, and both finish in `startAttributedOnboarding`.
 */
import {AttributionPartners, BranchChannels, BranchFeatures} from '@/constants/analytics';
import {branchDeeplinkHandler, goToOnboarding} from '@/navigation';
import type {MarketingLinkParams} from '@/platform/marketingLinks';
import type {MarketingLinkHandler} from '@/services/BranchService';
import {useAppDispatch, useIsSignedIn} from '@/store';
import {
  setAttributionCampaign,
  setAttributionChannel,
  setAttributionPartner,
  setReferredBy,
} from '@/store/registration';

/**
 * The element type includes `undefined` so that `includes` accepts a link without a feature.
 */
const advertisingFeatures: (string | undefined)[] = [
  BranchFeatures.PAID_ADVERTISING,
  BranchFeatures.MARKETING,
];

/** Returns the marketing link handlers for `useBranchSubscription`. */
export function useBranchLinkCallbacks() {
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  const startAttributedOnboarding = (
    {'~campaign': campaign}: MarketingLinkParams,
    channel: string | null,
  ) => {
    // A missing campaign leaves the stored one in place, whereas the channel is overwritten even
    // with null.
    if (campaign) dispatch(setAttributionCampaign({campaign}));
    dispatch(setAttributionChannel({channel}));
    dispatch(setAttributionPartner({partner: AttributionPartners.branch}));
    // Navigate last, so that the attribution data is already in the store when the onboarding
    // opens.
    goToOnboarding();
  };

  const marketingDeepLinkCallback: MarketingLinkHandler = async ({params}) => {
    if (!params.$deeplink_path) return false;
    branchDeeplinkHandler(params, isSignedIn);
    return true;
  };

  const referralCallback: MarketingLinkHandler = async ({params}) => {
    const {referredBy, '~feature': feature, '~channel': channel} = params;
    const isReferral = referredBy || feature === BranchFeatures.REFERRAL;
    if (isSignedIn || !isReferral) return false;
    if (referredBy) dispatch(setReferredBy({referredBy}));
    startAttributedOnboarding(params, channel ?? BranchChannels.IN_APP_CHANNEL);
    return true;
  };

  const appInstallAdvertisingCallback: MarketingLinkHandler = async ({params}) => {
    if (isSignedIn || !advertisingFeatures.includes(params['~feature'])) return false;
    startAttributedOnboarding(params, params['~channel'] ?? null);
    return true;
  };

  return {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback};
}
