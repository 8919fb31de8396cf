import {isPromoCodeAsked, prefilledPromoCode, readPromoCode} from './promoCodes';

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
  expect(readPromoCode(code, settings)).toEqual(expected);
});

test.each([
  [null, true, ''],
  ['Zarn', true, 'Zarn'],
  ['elsewhere', true, ''],
  ['Partner', false, ''],
  ['partner', true, 'partner'],
])('who came by %j is asked for a code: %s, starting with %j', (campaign, isAsked, code) => {
  expect(isPromoCodeAsked(campaign, settings)).toBe(isAsked);
  expect(prefilledPromoCode(campaign, settings)).toBe(code);
});

test('nothing is needed in the configuration', () => {
  expect(readPromoCode('zarn', {})).toBeUndefined();
  expect(prefilledPromoCode('zarn', {})).toBe('');
});
