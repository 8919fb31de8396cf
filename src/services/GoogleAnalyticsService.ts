import type {AuthenticationMethods, SupportMethods} from '@/constants/accounts';
import {GAEvents, GAUserProperty} from '@/constants/analytics';
import {ContestTypes} from '@/constants/schema';
import {analytics} from '@/platform/analytics';
import {toDecimal, type DecimalInput} from '@/utils/decimals';
import {centsToDollars} from '@/utils/money';

type Parameters = Record<string, string | number | undefined>;

const paidContests: string[] = [ContestTypes.evergreen, ContestTypes.squad];
const freeContests: string[] = [ContestTypes.pickEm, ContestTypes.progressiveElimination];

const now = () => String(Date.now());

/** Dollars, since that is what the reports add up; none for a missing or empty amount. */
export function toAnalyticsAmount(cents: DecimalInput) {
  const amount = toDecimal(cents);
  return amount.isNaN() || amount.isZero() ? undefined : centsToDollars(amount);
}

const withoutMissing = (parameters: Parameters) =>
  Object.fromEntries(
    Object.entries(parameters).filter(
      (parameter): parameter is [string, string | number] => parameter[1] !== undefined,
    ),
  );

/** A failed step ends its sequence; nothing that a player does depends on any of them. */
async function quietly(sequence: () => Promise<unknown>) {
  try {
    await sequence();
  } catch {
    // Analytics is told once or not at all.
  }
}

const log = (name: string, parameters?: Parameters) =>
  parameters ? analytics.logEvent(name, withoutMissing(parameters)) : analytics.logEvent(name);

/** Tells what players do. Nobody waits for it and nobody sees it fail. */
export class GoogleAnalyticsService {
  setUserProperty(name: GAUserProperty, value: string) {
    return this.setUserProperties({[name]: value});
  }

  logLobbyHeroClick(type: string, contestId?: string) {
    return this.logEvent(GAEvents.HERO_CLICK, {type, contestId: contestId || undefined});
  }

  /** The amount is in cents. */
  logDeposit({
    amount,
    method,
    isFirstDeposit,
  }: {
    amount?: DecimalInput;
    method: string;
    isFirstDeposit?: boolean;
  }) {
    const deposit = {amount: toAnalyticsAmount(amount), method};
    return quietly(async () => {
      await log(GAEvents.DEPOSIT, deposit);
      await analytics.setUserProperties({[GAUserProperty.HAS_DEPOSITED]: now()});
      if (isFirstDeposit) await log(GAEvents.FIRST_DEPOSIT, deposit);
    });
  }

  logWithdrawal({amount, method}: {amount?: DecimalInput; method: string}) {
    return quietly(async () => {
      await log(GAEvents.WITHDRAWAL, {amount: toAnalyticsAmount(amount), method});
      await analytics.setUserProperties({[GAUserProperty.HAS_WITHDRAWN]: now()});
    });
  }

  /** The fee is in cents. */
  logEntry({
    contestType,
    entryFee,
    legs,
    prizeType,
  }: {
    contestType: ContestTypes;
    entryFee?: DecimalInput;
    legs: number;
    prizeType?: string;
  }) {
    return quietly(async () => {
      await log(GAEvents.ENTRY, {contestType, legs, prizeType, entryFee: toAnalyticsAmount(entryFee)});
      if (paidContests.includes(contestType)) {
        await analytics.setUserProperties({[GAUserProperty.HAS_PLAYED]: now()});
      }
      if (freeContests.includes(contestType)) {
        await analytics.setUserProperties({[GAUserProperty.HAS_PLAYED_FTP]: now()});
      }
    });
  }

  logSearch({searchKey, searchTerm}: {searchKey?: string; searchTerm: string}) {
    return quietly(async () => {
      if (searchTerm) await analytics.logSearch(searchKey ? `${searchKey}-${searchTerm}` : searchTerm);
    });
  }

  setUserProperties(properties: {[name in GAUserProperty]?: string}) {
    return quietly(() => analytics.setUserProperties(properties));
  }

  logContactSupport(method: SupportMethods) {
    return this.logEvent(GAEvents.CONTACT_SUPPORT, {method});
  }

  login({userId, method}: {userId: string; method: AuthenticationMethods}) {
    return quietly(async () => {
      await analytics.setUserId(userId);
      await analytics.setUserProperties({[GAUserProperty.AUTH_METHOD]: method});
      await log(GAEvents.LOGIN, {method});
    });
  }

  logout() {
    return quietly(async () => {
      await log(GAEvents.LOGOUT);
      await analytics.setUserId(null);
      // What is left out would stay, and count for the next player on this device.
      const properties = Object.values(GAUserProperty).map(name => [name, null]);
      await analytics.setUserProperties(Object.fromEntries(properties));
    });
  }

  logVerificationAttempt(success: boolean) {
    return quietly(async () => {
      await log(GAEvents.USER_VERIFICATION, {success: String(success)});
      if (success) await analytics.setUserProperties({[GAUserProperty.IS_VERIFIED]: 'true'});
    });
  }

  logSignUp(method: AuthenticationMethods) {
    return this.logEvent(GAEvents.SIGN_UP, {method});
  }

  logEvent(name: GAEvents, parameters?: Parameters) {
    return quietly(() => log(name, parameters));
  }
}

export const googleAnalyticsService = new GoogleAnalyticsService();
