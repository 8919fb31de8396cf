/*
 * Tests the correction for devices whose formatted time differs from `Date`. Each case mocks the
 * formatter, reopens the app so that the difference is noticed, and checks the result for one
 * fixed date.
 */
import {getTimeZoneCorrection} from './index';

/**
 * Months start at 0, so 11 is December. The formatted texts have no seconds, so the 40 seconds
 * must not affect the result.
 */
const date = new Date(2026, 11, 24, 0, 5, 40);

function leaveAndReopenApp() {
  for (const state of ['background', 'active']) globalThis.__sandbox!.emitEvent('appState.onChange', state);
}

beforeAll(leaveAndReopenApp);

// 9:05 PM on the previous day is 3 hours before 12:05 AM, hence -180. The year 2569 and the text
// without digits give no usable difference, so the result is 0.
test.each([
  ['12/24/2026, 12:05 AM', 0],
  ['12/24/2026, 00:05', 0],
  ['12/24/2026, 24:05', 0],
  ['12/23/2026, 9:05 PM', -180],
  ['12/23/2026, 21:05', -180],
  ['12/24/2026, 12:05 p.m.', 720],
  ['12/24/2569, 9:05 PM', 0],
  ['a quarter past', 0],
])(
  "if the device formats 12/24/2026, 12:05 AM as '%s', getTimeZoneCorrection returns %i minutes",
  (text, minutes) => {
    // Dates are corrected only if the device's time differs from `Date` when the player returns to the app.
    const format = jest.fn((now: Date) => new Date(now.getTime() - 5_400_000).toLocaleString('en-US'));
    // `new` returns the mock's object. Its clock is 5,400,000 ms, or 90 minutes, behind while the
    // app reopens.
    const formatter = jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({format} as never);
    leaveAndReopenApp();
    format.mockReturnValue(text);
    expect(getTimeZoneCorrection(date)).toBe(minutes);

    formatter.mockRestore();
    // Reopening with the real formatter clears the correction for the next case.
    leaveAndReopenApp();
    expect(getTimeZoneCorrection(date)).toBe(0);
  },
);
