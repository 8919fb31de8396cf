/*
 * Checks how promo codes map to channels and how the campaign affects the promo code field, using
 * one shared settings object.
 */
import {shouldShowPromoCodeInput, getPrefilledPromoCode, getPromoCodeReferral} from './promoCodes';

/**
 * 'zarn' is in two lists, so the first channel with a real list wins. `broken` holds a plain
 * string, which must be skipped even though it contains the code.
 */
const settings = {
  hidePromoCampaigns: ['Partner'],
  promoCodesByChannel: {broken: 'zarn', friends: ['zarn', 'partner'], radio: ['zarn', 'fm1']},
};

test.each([
  ['ZARN', 'friends'],
  [' fm1 ', 'radio'],
  ['fm', undefined],
  ['', undefined],
])('getPromoCodeReferral maps the promo code %j to the channel %s', (code, channel) => {
  const expected = channel && {referredBy: null, channel, campaign: code.trim().toLowerCase()};
  expect(getPromoCodeReferral(code, settings)).toEqual(expected);
});

// Hiding is case-sensitive, unlike the code lookup: 'Partner' hides the field, but 'partner' shows
// it prefilled.
test.each([
  [null, true, ''],
  ['Zarn', true, 'Zarn'],
  ['elsewhere', true, ''],
  ['Partner', false, ''],
  ['partner', true, 'partner'],
])(
  'for the campaign %j, shouldShowPromoCodeInput returns %s and getPrefilledPromoCode returns %j',
  (campaign, isInputVisible, prefilledCode) => {
    expect(shouldShowPromoCodeInput(campaign, settings)).toBe(isInputVisible);
    expect(getPrefilledPromoCode(campaign, settings)).toBe(prefilledCode);
  },
);

test('all promo codes are ignored if the remote config has no promo code settings', () => {
  expect(getPromoCodeReferral('zarn', {})).toBeUndefined();
  expect(getPrefilledPromoCode('zarn', {})).toBe('');
});
