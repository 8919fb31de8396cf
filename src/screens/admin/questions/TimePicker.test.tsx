import {render, screen} from '@testing-library/react-native';

import {leaveAppAndReturn, press} from '@/testing/screens';

import {TimePicker} from './TimePicker';

const HOUR = 3_600_000;

/** The player comes back to the client where clocks show so many hours more. */
function fly(hours: number) {
  const format = (date: Date) => new Date(date.getTime() + hours * HOUR).toLocaleString('en-US');
  const clock = jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({format} as never);
  leaveAppAndReturn();
  clock.mockRestore();
}

beforeAll(() => fly(0));
afterAll(() => fly(0));

test.each([0, -3, 5.5, 13])(
  'the day, hour and minute that are tapped are those of a clock %d hours ahead',
  async hours => {
    fly(hours);
    const [initial, chosen] = [new Date(), new Date()];
    initial.setDate(initial.getDate() + 5);
    chosen.setDate(chosen.getDate() + 3);
    chosen.setHours(21, 30, 0, 0);
    const day = chosen.toLocaleDateString('en-US', {weekday: 'short', month: 'short', day: 'numeric'});
    const onChange = jest.fn();
    render(<TimePicker initial={initial} onChange={onChange} />);

    await press(day);
    expect(screen.getByText(new RegExp(`^${day}, \\d`))).toBeOnTheScreen();
    await press('9 PM');
    await press('30');
    expect(screen.getByText(`${day}, 9:30 PM`)).toBeOnTheScreen();
    expect(onChange).toHaveBeenLastCalledWith(new Date(chosen.getTime() - hours * HOUR));
  },
);
