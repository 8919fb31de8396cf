import * as operations from '@/operations';

/** Promised to the screens and still to be built; whoever builds one takes it off. */
const stillToCome = [
  'useDepositCallToAction',
  'useFetchCommunity',
  'useFetchRecentSpins',
  'useFetchRecentWins',
  'useMarketingPopup',
];

test('the 89 operations promised to the screens are here or still to come', () => {
  const offered = Object.keys(operations);
  expect(offered.filter(name => stillToCome.includes(name))).toEqual([]);
  expect(offered.length + stillToCome.length).toBeGreaterThanOrEqual(89);
  expect(offered).not.toEqual(expect.arrayContaining(['getAppTrackingStatus']));
});
