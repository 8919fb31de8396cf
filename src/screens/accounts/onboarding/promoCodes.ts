import type {Referral} from '@/services/AuthenticationService';

export type PromoCodeSettings = {
  hidePromoCampaigns?: string[];
  promoCodesByChannel?: Record<string, unknown>;
  default?: string;
};

const findChannel = (code: string, {promoCodesByChannel}: PromoCodeSettings) =>
  Object.entries(promoCodesByChannel ?? {}).find(
    ([, codes]) => Array.isArray(codes) && codes.includes(code.toLowerCase()),
  )?.[0];

/** Some campaigns bring their own terms, which a typed code would replace. */
export const shouldShowPromoCodeInput = (campaign: string | null, {hidePromoCampaigns}: PromoCodeSettings) =>
  !(campaign && hidePromoCampaigns?.includes(campaign));

/** The campaign that brought the visitor, when players could have typed it. */
export const getPrefilledPromoCode = (campaign: string | null, settings: PromoCodeSettings) =>
  campaign && shouldShowPromoCodeInput(campaign, settings) && findChannel(campaign, settings) ? campaign : '';

/** Whom the new player is credited to; nobody else for an unknown code. Keyboards and copies add blanks to it. */
export function getPromoCodeReferral(text: string, settings: PromoCodeSettings) {
  const code = text.trim();
  const channel = code && findChannel(code, settings);
  if (!channel) return undefined;
  return {referredBy: null, channel, campaign: code.toLowerCase()} satisfies Referral;
}
