/*
 * Tests the phone field, the onboarding field, and the checkbox through what a user or screen
 * reader would find, such as labels, shown text, colors, and hints. The phone tests pass complete
 * texts to the field and compare what it shows after each one. Their order matters, because
 * whether a digit is accepted depends on the number already in the field.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';

import {COLORS} from '@/theme';

import {Checkbox} from './Checkbox';
import {OnboardingInput} from './OnboardingInput';
import {PhoneInput} from './PhoneInput';

describe('PhoneInput', () => {
  // Queries the field on each call, so that the props come from the latest render.
  const getField = () => screen.getByLabelText('Phone');
  /** Changes the field's text several times, and returns what the field shows after each change. */
  const changeText = (...texts: string[]) =>
    texts.map(text => {
      fireEvent.changeText(getField(), text);
      return getField().props.value;
    });

  test('formats the number while the player types, and passes the digits to onChangeText', () => {
    const onChangeText = jest.fn();
    render(<PhoneInput accessibilityLabel="Phone" onChangeText={onChangeText} />);

    // The last two texts add a digit to a complete number, one at the end and one in the middle.
    // Removing the 9 from 29555010019 gives the previous 2555010019, so the edit is rejected.
    expect(changeText('2', '(2x', '(25', '(255) 501-0019', '(255) 501-00199', '(2955) 501-0019')).toEqual([
      '(2',
      '(2',
      '(25',
      '(255) 501-0019',
      '(255) 501-0019',
      '(255) 501-0019',
    ]);
    expect(onChangeText.mock.lastCall).toEqual(['2555010019']);
  });

  test('removes the country code 1 from pasted and typed numbers', () => {
    // The limit fits the formatted number exactly. The pasted texts have 17 characters, and their
    // last digits must still get through.
    render(<PhoneInput accessibilityLabel="Phone" maxLength={14} />);
    expect(changeText('+1 (555) 010-0199', '+1 (555) 010-0142')).toEqual([
      '(555) 010-0199',
      '(555) 010-0142',
    ]);
    // Ten digits may start with 1. The 11th makes it 15550100199, which counts as a number with a
    // country code, so the 1 is dropped and the new digit stays.
    expect(changeText('(155) 501-0019', '(155) 501-00199')).toEqual(['(155) 501-0019', '(555) 010-0199']);
  });

  // Foreign numbers leave the field empty because it was empty before the paste. "+47 21 03 05 50"
  // has ten digits, so only the plus sign tells it apart from a US number.
  test.each([
    ['+1 (201) 555-0199 ext. 12', '(201) 555-0199'],
    ['1-201-555-0199 x12', '(201) 555-0199'],
    ['001 201 555 0199', '(201) 555-0199'],
    ['011 1 201 555 0199', '(201) 555-0199'],
    ['\u202A+1 201 555 0199\u202C', '(201) 555-0199'],
    ['+44 20 7946 0958', ''],
    ['0049 30 901820', ''],
    ['+47 21 03 05 50', ''],
  ])('changes the pasted text "%s" to "%s"', (text, formattedNumber) => {
    render(<PhoneInput accessibilityLabel="Phone" />);
    expect(changeText(text)).toEqual([formattedNumber]);
  });

  test('accepts Arabic, Persian, and full-width digits', () => {
    render(<PhoneInput accessibilityLabel="Phone" />);
    // `\D` also matches digits other than 0 to 9, so `getDigits` would drop all of these if they
    // weren't converted first.
    expect(changeText('٢٠١', '۲۰۱۵۵۵', '２０１５５５０１９９')).toEqual([
      '(201',
      '(201) 555',
      '(201) 555-0199',
    ]);
  });

  test('shows the number from the value prop', () => {
    const {rerender} = render(<PhoneInput accessibilityLabel="Phone" value="5550100199" />);
    expect(getField()).toHaveDisplayValue('(555) 010-0199');
    // An empty `value` must clear the field, not count as a missing prop.
    rerender(<PhoneInput accessibilityLabel="Phone" value="" />);
    expect(getField()).toHaveDisplayValue('');
  });
});

// With both props set, the highlight color wins over the error color, but the hint still says that
// the input is invalid.
test.each([
  [{}, COLORS.BASE_CONTAINER_BACKGROUND, undefined],
  [{error: true}, COLORS.ERROR, 'Invalid'],
  [{error: true, highlight: true}, COLORS.WARNING, 'Invalid'],
])(
  'OnboardingInput with the props %j has the border color %s and the accessibility hint %s',
  (props, borderColor, hint) => {
    render(<OnboardingInput accessibilityLabel="Email" {...props} />);
    const field = screen.getByLabelText('Email');
    expect(field).toHaveStyle({borderColor});
    expect(field.props.accessibilityHint).toBe(hint);
  },
);

test('text fields replace smart punctuation, but password fields keep it', () => {
  const onChangeText = jest.fn();
  const {rerender} = render(<OnboardingInput accessibilityLabel="Name" onChangeText={onChangeText} />);
  // The dash becomes two hyphens, while "ë" stays: only punctuation is replaced, not all
  // characters outside ASCII.
  fireEvent.changeText(screen.getByLabelText('Name'), 'Zoë O’Brien “Zo”—1');
  expect(onChangeText).toHaveBeenLastCalledWith('Zoë O\'Brien "Zo"--1');

  rerender(<OnboardingInput accessibilityLabel="Name" onChangeText={onChangeText} secureTextEntry />);
  fireEvent.changeText(screen.getByLabelText('Name'), 'it’s');
  expect(onChangeText).toHaveBeenLastCalledWith('it’s');
});

test('Checkbox calls onChange when pressed, but stays unchecked until isChecked changes', () => {
  const onChange = jest.fn();
  const {rerender} = render(<Checkbox accessibilityLabel="Agree" size={24} onChange={onChange} />);
  const box = screen.getByRole('checkbox', {name: 'Agree'});

  fireEvent.press(box);
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(box).not.toBeChecked();

  // `onChange` is left out here, so the check mark can only come from the prop.
  rerender(<Checkbox accessibilityLabel="Agree" size={24} isChecked />);
  expect(box).toBeChecked();
});
