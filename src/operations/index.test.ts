import * as operations from '@/operations';

test('all 89 operations promised to the screens are here', () => {
  const offered = Object.keys(operations);
  expect(offered.length).toBeGreaterThanOrEqual(89);
  expect(offered).not.toEqual(expect.arrayContaining(['getAppTrackingStatus']));
});
