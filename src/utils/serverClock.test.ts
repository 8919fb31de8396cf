/*
 * Feeds `Date` headers to the clock and compares its estimate with a fake device clock. The steps
 * build on each other, because the module keeps its recent offsets between calls.
 */
import {updateServerClock, getServerTime} from './serverClock';

const minute = 60_000;

test('getServerTime estimates the server time from responses, even if the clock of the device is wrong', () => {
  jest.useFakeTimers({now: Date.parse('2030-05-01T12:00:00Z')});
  const getDifference = () => Math.round(((getServerTime() ?? NaN) - Date.now()) / 1000);
  const receiveResponse = (seconds: number) =>
    updateServerClock(new Date(Date.now() + seconds * 1000).toUTCString());

  updateServerClock(undefined);
  updateServerClock('soon');
  expect(getServerTime()).toBeUndefined();
  // The estimate adds a second to the header's time, so 120 seconds behind becomes 119.
  receiveResponse(-120);
  expect(getDifference()).toBe(-119);
  // A cached response, and a response over a slow network.
  for (const seconds of [-3600, -125]) receiveResponse(seconds);
  expect(getDifference()).toBe(-119);

  jest.setSystemTime(Date.now() + 10 * minute);
  // Ten new offsets push out all earlier ones. Otherwise the old -119 would remain the largest and
  // hide the change of the device's clock.
  for (let responses = 0; responses < 10; responses += 1) receiveResponse(-720);
  expect(getDifference()).toBe(-719);
  jest.useRealTimers();
});
