/*
 * Enters the same texts into two dollar inputs, one with cents and one without, and into the entry
 * fee input, then compares what they show. Most tests render `TestInputs`, which feeds each change
 * back as the new value, as a screen would. `type` imitates single keystrokes, while a direct
 * `changeText` event stands for a paste or another edit that arrives at once. The last test
 * renders the entry fee input alone, with mocked setters.
 */
import {useState} from 'react';
import {fireEvent, render, screen} from '@testing-library/react-native';

import {EntryFeeInput, Text} from '@/components';
import {Decimal} from '@/utils';

import {AmountInput} from './AmountInput';

/**
 * The two amounts start at 100 and the fee starts empty, which is why the row with no text expects
 * "$ 100", "$ 100" and an empty fee.
 */
function TestInputs() {
  const [deposit, setDeposit] = useState('100');
  const [withdrawal, setWithdrawal] = useState('100');
  const [fee, setFee] = useState<Decimal>();
  return (
    <>
      <AmountInput
        accessibilityLabel="deposit"
        amount={deposit}
        onChangeAmount={setDeposit}
        allowsCents={false}
      />
      <Text onPress={() => setDeposit('50')}>+$50</Text>
      <AmountInput
        accessibilityLabel="withdrawal"
        amount={withdrawal}
        onChangeAmount={setWithdrawal}
        allowsCents
      />
      <EntryFeeInput accessibilityLabel="fee" entryFee={fee} setEntryFee={setFee} />
    </>
  );
}

/**
 * Reads the formatted text that the player sees, not the amount in the state.
 */
const getText = (label: string): string => screen.getByLabelText(label).props.value;

/** Replaces the input's text by typing one key at a time. */
function type(label: string, keys: string) {
  // The first key replaces the whole text, as if focusing had selected it: over "$ 100", the key 5
  // sends "5" and not "$ 1005". With no keys, the input is only focused and keeps its amount.
  fireEvent(screen.getByLabelText(label), 'focus');
  for (const [index, key] of [...keys].entries()) {
    // Reads the text again for each key, because the input may have reformatted it. After 1,234
    // the next key is added to "$ 1,234", not to "1234".
    fireEvent.changeText(screen.getByLabelText(label), index === 0 ? key : getText(label) + key);
  }
}

/**
 * The order must match the columns of expected texts in the tables below.
 */
const labels = ['deposit', 'withdrawal', 'fee'];

/** Each row lists the entered text and what each input shows. The entry fee input omits the dollar sign and commas. */
const enteredTexts = [
  ['5', '$ 5', '$ 5', '5'],
  ['19.99', '$ 19', '$ 19.99', '19.99'],
  ['25.50', '$ 25', '$ 25.50', '25.50'],
  ['25,50', '$ 25', '$ 25.50', '25.50'],
  ['1,5', '$ 1', '$ 1.5', '1.5'],
  ['12,000', '$ 12,000', '$ 12,000', '12000'],
  ['1,234.56', '$ 1,234', '$ 1,234.56', '1234.56'],
  ['1,234,567', '$ 1,234,567', '$ 1,234,567', '1234567'],
  ['0100', '$ 100', '$ 100', '100'],
  ['0.50', '$ 0', '$ 0.50', '0.50'],
  ['.99', '$ 0', '$ .99', '.99'],
  [' $ 50 ', '$ 50', '$ 50', '50'],
  ['１９．９９', '$ 19', '$ 19.99', '19.99'],
  ['٢٥٫٥٠', '$ 25', '$ 25.50', '25.50'],
  ['٢٥،٥٠', '$ 25', '$ 25.50', '25.50'],
  ['२५.५०', '$ 25', '$ 25.50', '25.50'],
  ['e', '', '', ''],
  ['', '$ 100', '$ 100', ''],
];

test.each(enteredTexts)(
  'typing or pasting "%s" shows "%s" as a deposit, "%s" as a withdrawal, and "%s" as an entry fee',
  (text, ...expectedTexts) => {
    render(<TestInputs />);
    for (const label of labels) type(label, text);
    expect(labels.map(getText)).toEqual(expectedTexts);

    // Starts again from the initial amounts, so the second pass can't succeed on text left over
    // from typing.
    screen.unmount();
    render(<TestInputs />);
    // Skips the empty text, because sending it would clear the amounts, while this row expects
    // them to be unchanged.
    for (const label of labels) if (text) fireEvent.changeText(screen.getByLabelText(label), text);
    expect(labels.map(getText)).toEqual(expectedTexts);
  },
);

/** Common spellings of each dollar amount. */
const amountSpellings = {
  50: ['50 USD', 'USD 50', '$50.00 USD', 'US$50', '50$', '+$50', '50 dollars', '$50.00.', '\u200E$50\u200E'],
  1000: ['1 000', '1\u00A0000,00 $', '1\u202F000.00', "1'000", '1’000.00', '1.000,00', '$1,000.00 USD'],
  1234567: ['1 234 567', '1.234.567'],
};

// `Object.entries` turns the numeric keys into strings, so `dollars` can be compared with the
// displayed text directly.
test.each(Object.entries(amountSpellings).flatMap(([dollars, texts]) => texts.map(text => [text, dollars])))(
  'pasting "%s" over a selected amount enters $%s',
  (text, dollars) => {
    render(<TestInputs />);
    for (const label of labels) {
      type(label, '1500');
      fireEvent.changeText(screen.getByLabelText(label), text);
    }
    // Removes the formatting in which the inputs differ: "$ 1,000.00" and "1000" both become
    // "1000". Cents other than .00 stay and would fail the comparison.
    const amounts = labels.map(label => getText(label).replace(/[$ ,]|\.00$/g, ''));
    expect(amounts).toEqual([dollars, dollars, dollars]);
  },
);

// Texts in another currency, with an unknown unit or with odd grouping must not turn into a dollar
// amount. "1.000" is rejected because it could mean 1 or 1000, whereas "1.000,00" above is clear
// and enters 1000.
test.each(['€50', '50 EUR', 'CA$50', '50¢', '50%', '50k', '1.000', '10 00', '12,34 56', '5/10', '(50)'])(
  'pasting "%s" over a selected amount clears the input',
  text => {
    render(<TestInputs />);
    for (const label of labels) {
      type(label, '1777');
      fireEvent.changeText(screen.getByLabelText(label), text);
    }
    expect(labels.map(getText)).toEqual(['', '', '']);
  },
);

// Typing judges each key by itself, so "12.345" loses only its third decimal and "1e5" only its
// letter. A paste is judged as a whole and leaves nothing if a part of it is invalid.
test.each([
  ['1.2.3', '$ 1', '$ 1.23', '1.23'],
  ['12.345', '$ 12', '$ 12.34', '12.34'],
  ['1e5', '$ 15', '$ 15', '15'],
  ['-50', '$ 50', '$ 50', '50'],
  ['50²', '$ 50', '$ 50', '50'],
])('typing "%s" skips the invalid characters, and pasting it clears the input', (text, ...expectedTexts) => {
  render(<TestInputs />);
  for (const label of labels) type(label, text);
  expect(labels.map(getText)).toEqual(expectedTexts);

  // Gives each input a known amount again, so the empty result must come from the paste.
  for (const label of labels) type(label, '7');
  for (const label of labels) fireEvent.changeText(screen.getByLabelText(label), text);
  expect(labels.map(getText)).toEqual(['', '', '']);
});

// Each text is the field's whole content after the edit. The same form can mean different amounts:
// "$ 1,23" is what remains of "$ 1,234" after a deletion, so its comma is a leftover separator and
// the result is 123. "$ 1,50" can't come from a single deletion, so it is read as a pasted 1.50.
test.each([
  ['$ 1,2345', '$ 12,345', 'appending a digit to'],
  ['$ 1,23', '$ 123', 'deleting the last digit of'],
  ['$ 1,54', '$ 154', 'typing over the selected digits "23" of'],
  ['$ 1,50234', '$ 150,234', 'pasting "50" into'],
  ['$ 1,2x34', '$ 1,234', 'typing a letter into'],
  ['$ 1,50', '$ 1.50', 'pasting "$ 1,50" over'],
  ['$ 1,234$ 50', '$ 1,234', 'pasting "$ 50" after'],
  ['1.234,56', '$ 1,234.56', 'pasting "1.234,56" over'],
  ['', '', 'clearing'],
])('the withdrawal input reformats "%s" as "%s" after %s "$ 1,234"', (text, expectedText) => {
  render(<TestInputs />);
  type('withdrawal', '1234');
  fireEvent.changeText(screen.getByLabelText('withdrawal'), text);
  expect(getText('withdrawal')).toBe(expectedText);
});

test('a digit typed after selecting a preset amount is appended to the preset amount', () => {
  render(<TestInputs />);
  // Typing 25 first gives the input a typed text that the preset then replaces. The next digit has
  // to extend the preset's "$ 50", not the earlier "$ 25".
  type('deposit', '25');
  fireEvent.press(screen.getByText('+$50'));
  fireEvent.changeText(screen.getByLabelText('deposit'), '$ 505');
  expect(getText('deposit')).toBe('$ 505');
});

test('the amount input applies all keystrokes, even if the player types faster than it re-renders', () => {
  render(<TestInputs />);
  // Sends texts that are fixed in advance, unlike `type`, which reads the reformatted text before
  // each key. This is what a fast player's keyboard does when it still edits the old text.
  const changeText = (label: string, ...texts: string[]) =>
    texts.forEach(text => fireEvent.changeText(screen.getByLabelText(label), text));
  // Both 9s come after the decimal point, so they are cents, which this input drops. Without a
  // memory of the point, "$ 1999" would become 1,999.
  type('deposit', '19.');
  changeText('deposit', '$ 199', '$ 1999');
  expect(getText('deposit')).toBe('$ 19');

  type('withdrawal', '1234');
  // Both deletions start from the old "$ 1,234", so the comma is still in the text. It has to
  // count as a thousands separator, which gives 12 and not 1.2.
  changeText('withdrawal', '$ 1,23', '$ 1,2');
  expect(getText('withdrawal')).toBe('$ 12');
});

test('on Android, replacing an entry fee above the maximum with a lower one clears the error', () => {
  // The limits and the fee are in cents: the fee of 5000 is $50, so adding a 1 gives $501, above
  // the maximum, while $5 lies between $1 and $50.
  const limits = {minEntryFee: 100, maxEntryFee: 5000};
  const setExceededMax = jest.fn();
  const feeProps = {entryFee: new Decimal(5000), setEntryFee: jest.fn(), setExceededMax};
  render(<EntryFeeInput accessibilityLabel="fee" {...limits} {...feeProps} />);
  // Android sends the key event after the text change.
  const typeOnAndroid = (key: string, text: string) => {
    fireEvent.changeText(screen.getByLabelText('fee'), text);
    fireEvent(screen.getByLabelText('fee'), 'keyPress', {nativeEvent: {key}});
  };
  typeOnAndroid('1', '501');
  expect(setExceededMax).toHaveBeenLastCalledWith(true);
  typeOnAndroid('5', '5');
  // Checks the last call, made after both events, so a late key event must not bring the error
  // back.
  expect(setExceededMax).toHaveBeenLastCalledWith(false);
});
