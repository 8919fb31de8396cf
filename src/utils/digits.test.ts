import {formatCount} from './digits';

test.each([
  ['١٬٢٣٤', '1,234'],
  ['۱٬۲۳۴', '1,234'],
  ['1.234', '1.234'],
])('a count that the phone writes as %s reads %s', (own, text) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(own);
  expect(formatCount(1234)).toBe(text);
});
