import {useState} from 'react';
import {fireEvent, render, screen} from '@testing-library/react-native';

import {EntryFeeInput, Text} from '@/components';
import {Decimal} from '@/utils';

import {AmountInput} from './AmountInput';

function Fields() {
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

const textOf = (field: string): string => screen.getByLabelText(field).props.value;

/** Key by key, over what stood there. */
function type(field: string, keys: string) {
  fireEvent(screen.getByLabelText(field), 'focus');
  for (const [index, key] of [...keys].entries()) {
    fireEvent.changeText(screen.getByLabelText(field), index === 0 ? key : textOf(field) + key);
  }
}

const fields = ['deposit', 'withdrawal', 'fee'];

/** What the three fields show. Fees stand beside their sign, and without commas. */
const texts = [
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

test.each(texts)('"%s", typed or pasted', (text, ...shown) => {
  render(<Fields />);
  for (const field of fields) type(field, text);
  expect(fields.map(textOf)).toEqual(shown);

  screen.unmount();
  render(<Fields />);
  for (const field of fields) if (text) fireEvent.changeText(screen.getByLabelText(field), text);
  expect(fields.map(textOf)).toEqual(shown);
});

const usualForms = {
  50: ['50 USD', 'USD 50', '$50.00 USD', 'US$50', '50$', '+$50', '50 dollars', '$50.00.', '\u200E$50\u200E'],
  1000: ['1 000', '1\u00A0000,00 $', '1\u202F000.00', "1'000", '1’000.00', '1.000,00', '$1,000.00 USD'],
  1234567: ['1 234 567', '1.234.567'],
};

test.each(Object.entries(usualForms).flatMap(([dollars, forms]) => forms.map(text => [text, dollars])))(
  '"%s", pasted over a marked amount, is $%s',
  (text, dollars) => {
    render(<Fields />);
    for (const field of fields) {
      type(field, '1500');
      fireEvent.changeText(screen.getByLabelText(field), text);
    }
    const amounts = fields.map(field => textOf(field).replace(/[$ ,]|\.00$/g, ''));
    expect(amounts).toEqual([dollars, dollars, dollars]);
  },
);

test.each(['€50', '50 EUR', 'CA$50', '50¢', '50%', '50k', '1.000', '10 00', '12,34 56', '5/10', '(50)'])(
  '"%s", pasted over a marked amount, is none',
  text => {
    render(<Fields />);
    for (const field of fields) {
      type(field, '1777');
      fireEvent.changeText(screen.getByLabelText(field), text);
    }
    expect(fields.map(textOf)).toEqual(['', '', '']);
  },
);

test.each([
  ['1.2.3', '$ 1', '$ 1.23', '1.23'],
  ['12.345', '$ 12', '$ 12.34', '12.34'],
  ['1e5', '$ 15', '$ 15', '15'],
  ['-50', '$ 50', '$ 50', '50'],
  ['50²', '$ 50', '$ 50', '50'],
])(
  '"%s" is no amount: its keys are taken as far as they make one, and a paste not at all',
  (text, ...shown) => {
    render(<Fields />);
    for (const field of fields) type(field, text);
    expect(fields.map(textOf)).toEqual(shown);

    for (const field of fields) type(field, '7');
    for (const field of fields) fireEvent.changeText(screen.getByLabelText(field), text);
    expect(fields.map(textOf)).toEqual(['', '', '']);
  },
);

test.each([
  ['a key behind it', '$ 1,2345', '$ 12,345'],
  ['the last figure deleted', '$ 1,23', '$ 123'],
  ['a key over marked figures', '$ 1,54', '$ 154'],
  ['a paste between figures', '$ 1,50234', '$ 150,234'],
  ['a key that is no figure between them', '$ 1,2x34', '$ 1,234'],
  ['another amount that begins alike', '$ 1,50', '$ 1.50'],
  ['a paste of no amount behind it', '$ 1,234$ 50', '$ 1,234'],
  ['thousands as they are written elsewhere', '1.234,56', '$ 1,234.56'],
  ['everything deleted', '', ''],
])('"$ 1,234" after %s, which makes it "%s", is "%s"', (_, text, shown) => {
  render(<Fields />);
  type('withdrawal', '1234');
  fireEvent.changeText(screen.getByLabelText('withdrawal'), text);
  expect(textOf('withdrawal')).toBe(shown);
});

test('a key after a one-tap amount joins that, not what was typed before', () => {
  render(<Fields />);
  type('deposit', '25');
  fireEvent.press(screen.getByText('+$50'));
  fireEvent.changeText(screen.getByLabelText('deposit'), '$ 505');
  expect(textOf('deposit')).toBe('$ 505');
});

test('keys that come faster than phones show what the last one has made are the keys that were pressed', () => {
  render(<Fields />);
  const press = (field: string, ...texts: string[]) =>
    texts.forEach(text => fireEvent.changeText(screen.getByLabelText(field), text));
  type('deposit', '19.');
  press('deposit', '$ 199', '$ 1999');
  expect(textOf('deposit')).toBe('$ 19');

  type('withdrawal', '1234');
  press('withdrawal', '$ 1,23', '$ 1,2');
  expect(textOf('withdrawal')).toBe('$ 12');
});

test('a smaller fee over the highest one is not too much, though Android tells of a key after its text', () => {
  const limits = {minEntryFee: 100, maxEntryFee: 5000};
  const setExceededMax = jest.fn();
  const choice = {entryFee: new Decimal(5000), setEntryFee: jest.fn(), setExceededMax};
  render(<EntryFeeInput accessibilityLabel="fee" {...limits} {...choice} />);
  const press = (key: string, text: string) => {
    fireEvent.changeText(screen.getByLabelText('fee'), text);
    fireEvent(screen.getByLabelText('fee'), 'keyPress', {nativeEvent: {key}});
  };
  press('1', '501');
  expect(setExceededMax).toHaveBeenLastCalledWith(true);
  press('5', '5');
  expect(setExceededMax).toHaveBeenLastCalledWith(false);
});
