import {render, screen} from '@testing-library/react-native';

import {leaveAppAndReturn, press} from '@/testing/screens';

import {TimePicker} from './TimePicker';

const HOUR = 3_600_000;

/** Simulates a flight while the app is in the background. `Date` keeps the old time zone. */
function setDeviceClockAhead(hours: number) {
  const format = (date: Date) => new Date(date.getTime() + hours * HOUR).toLocaleString('en-US');
  const formatter = jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({format} as never);
  leaveAppAndReturn();
  formatter.mockRestore();
}

beforeAll(() => setDeviceClockAhead(0));
afterAll(() => setDeviceClockAhead(0));

test.each([0, -3, 5.5, 13])(
  "TimePicker returns the selected time correctly if the device's clock is %d hours ahead of `Date`",
  async hoursAhead => {
    setDeviceClockAhead(hoursAhead);
    const initialTime = new Date();
    initialTime.setDate(initialTime.getDate() + 5);
    const selectedTime = new Date();
    selectedTime.setDate(selectedTime.getDate() + 3);
    selectedTime.setHours(21, 30, 0, 0);
    const day = selectedTime.toLocaleDateString('en-US', {weekday: 'short', month: 'short', day: 'numeric'});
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
