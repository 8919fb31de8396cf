import {getTimeZoneCorrection} from './index';

const moment = new Date(2026, 11, 24, 0, 5, 40);

function comeBack() {
  for (const state of ['background', 'active']) globalThis.__sandbox!.emitEvent('appState.onChange', state);
}

beforeAll(comeBack);

test.each([
  ['12/24/2026, 12:05 AM', 0],
  ['12/24/2026, 00:05', 0],
  ['12/24/2026, 24:05', 0],
  ['12/23/2026, 9:05 PM', -180],
  ['12/23/2026, 21:05', -180],
  ['12/24/2026, 12:05 p.m.', 720],
  ['12/24/2569, 9:05 PM', 0],
  ['a quarter past', 0],
])("after a flight, the phone's clock shows '%s'", (text, minutes) => {
  const format = jest.fn((date: Date) => new Date(date.getTime() - 5_400_000).toLocaleString('en-US'));
  const clock = jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({format} as never);
  comeBack();
  format.mockReturnValue(text);
  expect(getTimeZoneCorrection(moment)).toBe(minutes);

  clock.mockRestore();
  comeBack();
  expect(getTimeZoneCorrection(moment)).toBe(0);
});
