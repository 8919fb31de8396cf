import type {DepositConfiguration} from '@/services/records';
import {Decimal, toDecimal, type DecimalInput} from '@/utils';

/** What the deposit screen offers, complete whatever the server has left out. */
export function readOffer({
  depositConfig = {},
  walletCards = [],
  userDepositRestrictions,
  paysafeConfig,
}: DepositConfiguration) {
  return {
    limits: {min: 0, max: Number.MAX_SAFE_INTEGER, ...depositConfig.depositLimit},
    userDepositLimit: userDepositRestrictions?.limit,
    pills: depositConfig.defaultDepositAmounts ?? [],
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
export type Offer = ReturnType<typeof readOffer>;

type Start = {
  /** What lacks for an entry; less than nothing when only bonus money made it enough. */
  override?: DecimalInput;
  configured: unknown;
};

/** In cents. Nobody deposits cents, so what lacks is rounded up. */
export function startingAmount(
  {limits, pills}: Pick<Offer, 'limits' | 'pills'>,
  {override, configured}: Start,
) {
  const lacking = toDecimal(override);
  if (lacking.isNaN()) return new Decimal(typeof configured === 'number' ? configured : (pills[0] ?? 0));
  return lacking.lt(limits.min) ? new Decimal(limits.min) : lacking.div(100).ceil().times(100);
}
