import {Masks} from '@/constants/masks';

import {applyMask} from './mask';

test.each([
  ['', Masks.PHONE, '', ''],
  ['5', Masks.PHONE, '(5', '5'],
  ['(555', Masks.PHONE, '(555', '555'],
  ['a5b5c5-0', Masks.PHONE, '(555) 0', '5550'],
  ['555010019933', Masks.PHONE, '(555) 010-0199', '5550100199'],
  ['1234567.891', Masks.CURRENCY_CENTS, '$ 1,234,567.89', '1234567.89'],
])('applyMask formats the typed text "%s" with its mask', (text, mask, masked, unmasked) => {
  expect(applyMask(text, mask)).toEqual({masked, unmasked});
});
