import type {Referral} from '@/services/AuthenticationService';

export type PromoCodeSettings = {
  /** Players from these marketing campaigns don't see the promo code field. */
  hidePromoCampaigns?: string[];
  /** Lowercase promo codes by marketing channel. */
  promoCodesByChannel?: Record<string, unknown>;
  /** Used if the player checks "I don't have a code". */
  default?: string;
};

function findChannel(promoCode: string, {promoCodesByChannel}: PromoCodeSettings) {
  const channels = Object.entries(promoCodesByChannel ?? {});
  const match = channels.find(([, codes]) => Array.isArray(codes) && codes.includes(promoCode.toLowerCase()));
  return match?.[0];
}

export const shouldShowPromoCodeInput = (campaign: string | null, {hidePromoCampaigns}: PromoCodeSettings) =>
  !(campaign && hidePromoCampaigns?.includes(campaign));

/** Returns the player's marketing campaign if its name is also a promo code. */
export function getPrefilledPromoCode(campaign: string | null, settings: PromoCodeSettings) {
  if (!campaign || !shouldShowPromoCodeInput(campaign, settings)) return '';
  return findChannel(campaign, settings) ? campaign : '';
}

/** Returns undefined for an unknown promo code. */
export function getPromoCodeReferral(text: string, settings: PromoCodeSettings): Referral | undefined {
  const promoCode = text.trim();
  const channel = promoCode && findChannel(promoCode, settings);
  if (!channel) return undefined;
  return {referredBy: null, channel, campaign: promoCode.toLowerCase()};
}
