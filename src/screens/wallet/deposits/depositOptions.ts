import type {DepositConfiguration} from '@/services/records';
import {Decimal, toDecimal, type DecimalInput} from '@/utils';

/** Nobody deposits cents: what is shown without them would be charged with them. */
const inDollars = (cents: DecimalInput, round: 'round' | 'ceil' | 'floor' = 'round') =>
  toDecimal(cents).div(100)[round]().times(100);

/** What the deposit screen offers, complete whatever the server has left out. All amounts are whole dollars. */
export function toDepositOptions({
  depositConfig = {},
  walletCards = [],
  userDepositRestrictions,
  paysafeConfig,
}: DepositConfiguration) {
  const {min = 0, max = Number.MAX_SAFE_INTEGER} = depositConfig.depositLimit ?? {};
  const pills = depositConfig.defaultDepositAmounts ?? [];
  return {
    limits: {
      min: inDollars(min, 'ceil').toNumber(),
      max: inDollars(max, 'floor').toNumber(),
    },
    userDepositLimit: userDepositRestrictions?.limit,
    pills: [...new Set(pills.map(cents => inDollars(cents).toNumber()))],
    methods: depositConfig.depositMethods ?? {},
    cards: walletCards,
    cardLimit: depositConfig.userWalletCardsLimit ?? 1,
    paysafe: {
      acceptedCards: [],
      acceptedDebitCards: [],
      additionalCVVInputRequired: [],
      ...paysafeConfig,
    },
  };
}
export type DepositOptions = ReturnType<typeof toDepositOptions>;

type Start = {
  /** What lacks for an entry; less than nothing when only bonus money made it enough. */
  override?: DecimalInput;
  configured: unknown;
};

/** In cents. What lacks is rounded up. */
export function getInitialAmount(
  {limits, pills}: Pick<DepositOptions, 'limits' | 'pills'>,
  {override, configured}: Start,
) {
  const lacking = toDecimal(override);
  if (lacking.isNaN()) return inDollars(typeof configured === 'number' ? configured : (pills[0] ?? 0));
  return lacking.lt(limits.min) ? new Decimal(limits.min) : inDollars(lacking, 'ceil');
}
