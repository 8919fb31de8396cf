import {fireEvent, render, screen} from '@testing-library/react-native';

import {COLORS} from '@/theme';

import {Checkbox} from './Checkbox';
import {OnboardingInput} from './OnboardingInput';
import {PhoneInput} from './PhoneInput';

describe('a phone number', () => {
  const field = () => screen.getByLabelText('Phone');
  const texts = (...entered: string[]) =>
    entered.map(text => {
      fireEvent.changeText(field(), text);
      return field().props.value;
    });

  test('is formatted while it is typed, and its form gets the digits', () => {
    const onChangeText = jest.fn();
    render(<PhoneInput accessibilityLabel="Phone" onChangeText={onChangeText} />);

    expect(texts('2', '(2x', '(25', '(255) 501-0019', '(255) 501-00199', '(2955) 501-0019')).toEqual([
      '(2',
      '(2',
      '(25',
      '(255) 501-0019',
      '(255) 501-0019',
      '(255) 501-0019',
    ]);
    expect(onChangeText.mock.lastCall).toEqual(['2555010019']);
  });

  test('may bring its country code, pasted, filled in or typed', () => {
    render(<PhoneInput accessibilityLabel="Phone" maxLength={14} />);
    expect(texts('+1 (555) 010-0199', '+1 (555) 010-0142')).toEqual(['(555) 010-0199', '(555) 010-0142']);
    expect(texts('(155) 501-0019', '(155) 501-00199')).toEqual(['(155) 501-0019', '(555) 010-0199']);
  });

  test.each([
    ['+1 (201) 555-0199 ext. 12', '(201) 555-0199'],
    ['1-201-555-0199 x12', '(201) 555-0199'],
    ['001 201 555 0199', '(201) 555-0199'],
    ['011 1 201 555 0199', '(201) 555-0199'],
    ['\u202A+1 201 555 0199\u202C', '(201) 555-0199'],
    ['+44 20 7946 0958', ''],
    ['0049 30 901820', ''],
    ['+47 21 03 05 50', ''],
  ])('pasted as "%s" becomes "%s", never one of somebody else', (text, shown) => {
    render(<PhoneInput accessibilityLabel="Phone" />);
    expect(texts(text)).toEqual([shown]);
  });

  test('may be typed in the digits of another script', () => {
    render(<PhoneInput accessibilityLabel="Phone" />);
    expect(texts('٢٠١', '۲۰۱۵۵۵', '２０１５５５０１９９')).toEqual(['(201', '(201) 555', '(201) 555-0199']);
  });

  test('that its form keeps is shown', () => {
    const {rerender} = render(<PhoneInput accessibilityLabel="Phone" value="5550100199" />);
    expect(field()).toHaveDisplayValue('(555) 010-0199');
    rerender(<PhoneInput accessibilityLabel="Phone" value="" />);
    expect(field()).toHaveDisplayValue('');
  });
});

test.each([
  [{}, COLORS.BASE_CONTAINER_BACKGROUND, undefined],
  [{error: true}, COLORS.ERROR, 'Invalid'],
  [{error: true, highlight: true}, COLORS.WARNING, 'Invalid'],
])('the border of a field with %j, and what is heard of it', (state, borderColor, hint) => {
  render(<OnboardingInput accessibilityLabel="Email" {...state} />);
  const field = screen.getByLabelText('Email');
  expect(field).toHaveStyle({borderColor});
  expect(field.props.accessibilityHint).toBe(hint);
});

test('what iPhones make of quotes and dashes is undone, unless it comes from a password that is stored', () => {
  const onChangeText = jest.fn();
  const {rerender} = render(<OnboardingInput accessibilityLabel="Name" onChangeText={onChangeText} />);
  fireEvent.changeText(screen.getByLabelText('Name'), 'Zoë O’Brien “Zo”—1');
  expect(onChangeText).toHaveBeenLastCalledWith('Zoë O\'Brien "Zo"--1');

  rerender(<OnboardingInput accessibilityLabel="Name" onChangeText={onChangeText} secureTextEntry />);
  fireEvent.changeText(screen.getByLabelText('Name'), 'it’s');
  expect(onChangeText).toHaveBeenLastCalledWith('it’s');
});

test('a checkbox leaves its state to the caller', () => {
  const onChange = jest.fn();
  const {rerender} = render(<Checkbox accessibilityLabel="Agree" size={24} onChange={onChange} />);
  const box = screen.getByRole('checkbox', {name: 'Agree'});

  fireEvent.press(box);
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(box).not.toBeChecked();

  rerender(<Checkbox accessibilityLabel="Agree" size={24} isChecked />);
  expect(box).toBeChecked();
});
