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

const advertising: (string | undefined)[] = [BranchFeatures.PAID_ADVERTISING, BranchFeatures.MARKETING];

/** What the client does with marketing links; the screens decide the order. */
export function useBranchLinkCallbacks() {
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();

  const welcomeFrom = ({'~campaign': campaign}: MarketingLinkParams, channel: string | null) => {
    if (campaign) dispatch(setAttributionCampaign({campaign}));
    dispatch(setAttributionChannel({channel}));
    dispatch(setAttributionPartner({partner: AttributionPartners.branch}));
    goToOnboarding();
  };

  const marketingDeepLinkCallback: MarketingLinkHandler = async ({params}) => {
    if (!params.$deeplink_path) return false;
    branchDeeplinkHandler(params, isSignedIn);
    return true;
  };

  const referralCallback: MarketingLinkHandler = async ({params}) => {
    const {referredBy, '~feature': feature, '~channel': channel} = params;
    if (isSignedIn || !(referredBy || feature === BranchFeatures.REFERRAL)) return false;
    if (referredBy) dispatch(setReferredBy({referredBy}));
    welcomeFrom(params, channel ?? BranchChannels.IN_APP_CHANNEL);
    return true;
  };

  const appInstallAdvertisingCallback: MarketingLinkHandler = async ({params}) => {
    if (isSignedIn || !advertising.includes(params['~feature'])) return false;
    welcomeFrom(params, params['~channel'] ?? null);
    return true;
  };

  return {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback};
}
