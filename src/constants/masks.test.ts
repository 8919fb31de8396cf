import {Masks, type MaskElement} from './masks';

const drawn = (mask: readonly MaskElement[]) =>
  mask
    .map(element => (typeof element === 'string' ? element : element.slot === 'digit' ? '#' : '.'))
    .join('');

test('a phone number is grouped as in the United States', () => {
  expect(drawn(Masks.PHONE)).toBe('(###) ###-####');
});

test.each([
  ['', '', ''],
  ['999', '$ ###', '$ ###'],
  ['1000', '$ #,###', '$ #,###'],
  ['$ 1,234,567', '$ #,###,###', '$ #,###,###'],
  ['12.', '$ ##', '$ ##.'],
  ['.5', '$ ', '$ .#'],
  ['1234.567', '$ #,###', '$ #,###.##'],
])('the amount %j gets a slot for each digit that it may have', (text, dollars, cents) => {
  expect(drawn(Masks.CURRENCY_DOLLARS(text))).toBe(dollars);
  expect(drawn(Masks.CURRENCY_CENTS(text))).toBe(cents);
});
