/*
 * Reports player actions as analytics events and records milestones, such as a deposit or a played
 * contest, as user properties. Reports go through `ignoreErrors`. Where a report needs several SDK
 * calls, they run one after another, so the first failure skips the rest while the returned
 * promise still resolves. The class has no state of its own; the SDK holds the user ID and
 * properties that `login` sets and `logout` clears.
 */
import type {AuthenticationMethods, SupportMethods} from '@/constants/accounts';
import {GAEvents, GAUserProperty} from '@/constants/analytics';
import {ContestTypes} from '@/constants/schema';
import {analytics} from '@/platform/analytics';
import {toDecimal, type DecimalInput} from '@/utils/decimals';
import {centsToDollars} from '@/utils/money';

import {omitMissing} from './omitMissing';

/**
 * Values may be undefined, because `sendEvent` removes missing ones before they reach the SDK.
 */
type Parameters = Record<string, string | number | undefined>;

/**
 * Contest types in neither list, such as multi-line, are reported as an entry but don't mark the
 * player as having played.
 */
const paidContestTypes: string[] = [ContestTypes.evergreen, ContestTypes.squad];
const freeContestTypes: string[] = [ContestTypes.pickEm, ContestTypes.progressiveElimination];

const getTimestamp = () => String(Date.now());

/** Converts cents to dollars. Returns undefined for zero and for missing amounts. */
export function toAnalyticsAmount(cents: DecimalInput) {
  // 1250 cents becomes 12.5. Zero becomes undefined, so a free entry's event carries no fee at
  // all.
  const amount = toDecimal(cents);
  return amount.isNaN() || amount.isZero() ? undefined : centsToDollars(amount);
}

/**
 * Takes a function, not a promise, so that errors thrown before the first await are caught as
 * well.
 */
async function ignoreErrors(sendCalls: () => Promise<unknown>) {
  try {
    await sendCalls();
  } catch {
    // Analytics errors must not affect players.
  }
}

/**
 * Without parameters, the SDK gets the name alone and no second argument.
 */
const sendEvent = (name: string, parameters?: Parameters) =>
  parameters ? analytics.logEvent(name, omitMissing(parameters)) : analytics.logEvent(name);

/** Reports player actions to Google Analytics. The methods never reject. */
export class GoogleAnalyticsService {
  setUserProperty(name: GAUserProperty, value: string) {
    return this.setUserProperties({[name]: value});
  }

  logLobbyHeroClick(type: string, contestId?: string) {
    // An empty contest ID is treated like a missing one.
    return this.logEvent(GAEvents.HERO_CLICK, {type, contestId: contestId || undefined});
  }

  logDeposit({
    amount,
    method,
    isFirstDeposit,
  }: {
    /** In cents. */
    amount?: DecimalInput;
    method: string;
    isFirstDeposit?: boolean;
  }) {
    const deposit = {amount: toAnalyticsAmount(amount), method};
    return ignoreErrors(async () => {
      await sendEvent(GAEvents.DEPOSIT, deposit);
      // Overwritten by each deposit, so the property holds the time of the latest one in
      // milliseconds.
      await analytics.setUserProperties({[GAUserProperty.HAS_DEPOSITED]: getTimestamp()});
      if (isFirstDeposit) await sendEvent(GAEvents.FIRST_DEPOSIT, deposit);
    });
  }

  logWithdrawal({amount, method}: {amount?: DecimalInput; method: string}) {
    return ignoreErrors(async () => {
      await sendEvent(GAEvents.WITHDRAWAL, {amount: toAnalyticsAmount(amount), method});
      await analytics.setUserProperties({[GAUserProperty.HAS_WITHDRAWN]: getTimestamp()});
    });
  }

  logEntry({
    contestType,
    entryFee,
    legs,
    prizeType,
  }: {
    contestType: ContestTypes;
    /** In cents. */
    entryFee?: DecimalInput;
    legs: number;
    prizeType?: string;
  }) {
    return ignoreErrors(async () => {
      await sendEvent(GAEvents.ENTRY, {contestType, legs, prizeType, entryFee: toAnalyticsAmount(entryFee)});
      // The contest type decides which property is set, not the fee.
      if (paidContestTypes.includes(contestType)) {
        await analytics.setUserProperties({[GAUserProperty.HAS_PLAYED]: getTimestamp()});
      }
      if (freeContestTypes.includes(contestType)) {
        await analytics.setUserProperties({[GAUserProperty.HAS_PLAYED_FTP]: getTimestamp()});
      }
    });
  }

  logSearch({searchKey, searchTerm}: {searchKey?: string; searchTerm: string}) {
    return ignoreErrors(async () => {
      // Key 'sport' and term 'golf' are reported as 'sport-golf'. An empty term sends nothing,
      // even if there is a key.
      if (searchTerm) await analytics.logSearch(searchKey ? `${searchKey}-${searchTerm}` : searchTerm);
    });
  }

  setUserProperties(properties: {[name in GAUserProperty]?: string}) {
    return ignoreErrors(() => analytics.setUserProperties(properties));
  }

  logContactSupport(method: SupportMethods) {
    return this.logEvent(GAEvents.CONTACT_SUPPORT, {method});
  }

  login({userId, method}: {userId: string; method: AuthenticationMethods}) {
    return ignoreErrors(async () => {
      // The ID is set first, so that the login event is attributed to this player.
      await analytics.setUserId(userId);
      await analytics.setUserProperties({[GAUserProperty.AUTH_METHOD]: method});
      await sendEvent(GAEvents.LOGIN, {method});
    });
  }

  logout() {
    return ignoreErrors(async () => {
      // Sent before the ID is cleared, so that the logout still counts for the player who is
      // leaving.
      await sendEvent(GAEvents.LOGOUT);
      await analytics.setUserId(null);
      // Clear all properties. Otherwise, they would apply to the next player on this device.
      const emptyProperties = Object.values(GAUserProperty).map(name => [name, null]);
      await analytics.setUserProperties(Object.fromEntries(emptyProperties));
    });
  }

  logVerificationAttempt(success: boolean) {
    return ignoreErrors(async () => {
      await sendEvent(GAEvents.USER_VERIFICATION, {success: String(success)});
      // A failed attempt leaves the property as it was, so it doesn't undo an earlier success.
      if (success) await analytics.setUserProperties({[GAUserProperty.IS_VERIFIED]: 'true'});
    });
  }

  logSignUp(method: AuthenticationMethods) {
    return this.logEvent(GAEvents.SIGN_UP, {method});
  }

  logEvent(name: GAEvents, parameters?: Parameters) {
    return ignoreErrors(() => sendEvent(name, parameters));
  }
}

export const googleAnalyticsService = new GoogleAnalyticsService();
