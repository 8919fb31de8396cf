import {Decimal} from '@/utils';

import {isFeeAllowed} from './feeLimits';

test.each([
  [99, 100, 1500, false],
  [100, 100, 1500, true],
  [1500, 100, 1500, true],
  [1501, 100, 1500, false],
  [0, 0, 1500, false],
  [500, 100, 0, false],
  [500, 100, undefined, false],
  [undefined, 100, 1500, false],
])(
  'isFeeAllowed with fee %p, minimum %p, and maximum %p returns %p',
  (fee, minEntryFee, maxEntryFee, isAllowed) => {
    expect(isFeeAllowed(fee === undefined ? fee : new Decimal(fee), {minEntryFee, maxEntryFee})).toBe(
      isAllowed,
    );
  },
);
