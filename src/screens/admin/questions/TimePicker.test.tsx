import {render, screen} from '@testing-library/react-native';

import {leaveAppAndReturn, press} from '@/testing/screens';

import {TimePicker} from './TimePicker';

const HOUR = 3_600_000;

/** Simulates a flight while the app is in the background. `Date` keeps the old time zone. */
function setDeviceClockAhead(getHours: (date: Date) => number) {
  const format = (date: Date) => new Date(date.getTime() + getHours(date) * HOUR).toLocaleString('en-US');
  const formatter = jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({format} as never);
  leaveAppAndReturn();
  formatter.mockRestore();
}

// Clock changes in the time zone of `Date` would affect the expected times. No time zone has one in July 2027.
const now = new Date(2027, 6, 1, 12);

beforeAll(() => {
  jest.useFakeTimers({now, advanceTimers: true});
  setDeviceClockAhead(() => 0);
});
afterAll(() => setDeviceClockAhead(() => 0));

test.each([0, -3, 5.5, 13])(
  "TimePicker returns the selected time correctly if the device's clock is %d hours ahead of `Date`",
  async hoursAhead => {
    setDeviceClockAhead(() => hoursAhead);
    const initialTime = new Date(2027, 6, 6, 12);
    const selectedTime = new Date(2027, 6, 4, 21, 30);
    const day = 'Sun, Jul 4';
    const onChange = jest.fn();
    render(<TimePicker initialTime={initialTime} onChange={onChange} />);

    await press(day);
    expect(screen.getByText(new RegExp(`^${day}, \\d`))).toBeOnTheScreen();
    await press('9 PM');
    await press('30');
    expect(screen.getByText(`${day}, 9:30 PM`)).toBeOnTheScreen();
    expect(onChange).toHaveBeenLastCalledWith(new Date(selectedTime.getTime() - hoursAhead * HOUR));
  },
);

test('TimePicker highlights the hour in the title if the clocks skip the selected hour', async () => {
  const clockChange = new Date(2027, 6, 4, 7);
  // At 7:00 on the clock of `Date`, the device's clock is set forward from 2:00 to 3:00.
  setDeviceClockAhead(date => (date < clockChange ? -5 : -4));
  render(<TimePicker initialTime={clockChange} onChange={jest.fn()} />);

  await press('2 AM');
  await press('30');
  expect(screen.getByText(/, 3:30 AM$/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: '3 AM', selected: true})).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: '2 AM', selected: false})).toBeOnTheScreen();
});
