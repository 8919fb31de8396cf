import {shouldShowPromoCodeInput, getPrefilledPromoCode, getPromoCodeReferral} from './promoCodes';

const settings = {
  hidePromoCampaigns: ['Partner'],
  promoCodesByChannel: {broken: 'zarn', friends: ['zarn', 'partner'], radio: ['zarn', 'fm1']},
};

test.each([
  ['ZARN', 'friends'],
  [' fm1 ', 'radio'],
  ['fm', undefined],
  ['', undefined],
])('the code %j is credited to %s', (code, channel) => {
  const expected = channel && {referredBy: null, channel, campaign: code.trim().toLowerCase()};
  expect(getPromoCodeReferral(code, settings)).toEqual(expected);
});

test.each([
  [null, true, ''],
  ['Zarn', true, 'Zarn'],
  ['elsewhere', true, ''],
  ['Partner', false, ''],
  ['partner', true, 'partner'],
])('who came by %j is asked for a code: %s, starting with %j', (campaign, isAsked, code) => {
  expect(shouldShowPromoCodeInput(campaign, settings)).toBe(isAsked);
  expect(getPrefilledPromoCode(campaign, settings)).toBe(code);
});

test('nothing is needed in the configuration', () => {
  expect(getPromoCodeReferral('zarn', {})).toBeUndefined();
  expect(getPrefilledPromoCode('zarn', {})).toBe('');
});
