import {updateServerClock, getServerTime} from './serverClock';

const minute = 60_000;

test('the time of the servers is known by their replies, whatever the phone’s own clock says', () => {
  jest.useFakeTimers({now: Date.parse('2030-05-01T12:00:00Z')});
  const difference = () => Math.round(((getServerTime() ?? NaN) - Date.now()) / 1000);
  const reply = (seconds: number) => updateServerClock(new Date(Date.now() + seconds * 1000).toUTCString());

  updateServerClock(undefined);
  updateServerClock('soon');
  expect(getServerTime()).toBeUndefined();
  reply(-120);
  expect(difference()).toBe(-119);
  // From a cache, and over a slow network.
  for (const seconds of [-3600, -125]) reply(seconds);
  expect(difference()).toBe(-119);

  jest.setSystemTime(Date.now() + 10 * minute);
  for (let replies = 0; replies < 10; replies += 1) reply(-720);
  expect(difference()).toBe(-719);
  jest.useRealTimers();
});
