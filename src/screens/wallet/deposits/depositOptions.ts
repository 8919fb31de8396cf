import type {DepositConfiguration} from '@/services/records';
import {Decimal, toDecimal, type DecimalInput} from '@/utils';

/** Rounds an amount in cents to whole dollars, because the deposit screen doesn't show cents. */
const roundToDollars = (cents: DecimalInput, round: 'round' | 'ceil' | 'floor' = 'round') =>
  toDecimal(cents).div(100)[round]().times(100);

/**
 * Converts the server's configuration and adds defaults for missing fields. Limits and preset amounts are in cents,
 * rounded to whole dollars.
 */
export function toDepositOptions({
  depositConfig = {},
  walletCards = [],
  userDepositRestrictions,
  paysafeConfig,
}: DepositConfiguration) {
  const {min = 0, max = Number.MAX_SAFE_INTEGER} = depositConfig.depositLimit ?? {};
  const presetAmounts = (depositConfig.defaultDepositAmounts ?? []).map(cents =>
    roundToDollars(cents).toNumber(),
  );
  return {
    limits: {
      min: roundToDollars(min, 'ceil').toNumber(),
      max: roundToDollars(max, 'floor').toNumber(),
    },
    userDepositLimit: userDepositRestrictions?.limit,
    presetAmounts: [...new Set(presetAmounts)],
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

type AmountSources = {
  /** Entry fee minus balance, in cents. Negative if the balance covers the fee but can't be used in full. */
  shortfall?: DecimalInput;
  /** Default amount from the remote configuration, in cents. Ignored if it isn't a number. */
  configuredAmount: unknown;
};

/** Returns the initial amount for the deposit screen, in cents. */
export function getInitialAmount(
  {limits, presetAmounts}: Pick<DepositOptions, 'limits' | 'presetAmounts'>,
  {shortfall, configuredAmount}: AmountSources,
) {
  const missingAmount = toDecimal(shortfall);
  if (missingAmount.isNaN()) {
    return roundToDollars(typeof configuredAmount === 'number' ? configuredAmount : (presetAmounts[0] ?? 0));
  }
  if (missingAmount.lt(limits.min)) return new Decimal(limits.min);
  return roundToDollars(missingAmount, 'ceil');
}
