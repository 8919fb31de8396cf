import {Masks} from '@/constants/masks';

import {applyMask} from './mask';

test.each([
  ['', '', '', Masks.PHONE],
  ['5', '(5', '5', Masks.PHONE],
  ['(555', '(555', '555', Masks.PHONE],
  ['a5b5c5-0', '(555) 0', '5550', Masks.PHONE],
  ['555010019933', '(555) 010-0199', '5550100199', Masks.PHONE],
  ['1234567.891', '$ 1,234,567.89', '1234567.89', Masks.CURRENCY_CENTS],
])(
  'applyMask formats "%s" as "%s", and returns "%s" as the unmasked text',
  (text, masked, unmasked, mask) => {
    expect(applyMask(text, mask)).toEqual({masked, unmasked});
  },
);
