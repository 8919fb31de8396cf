/*
 * Turns the player's state in the store into strings, and sends them to analytics as one full set
 * whenever one of them changes. Because the effect compares strings, a new `Date` object for the
 * same time doesn't cause another request.
 */
import {useEffect} from 'react';

import {GAUserProperty, UserPersona} from '@/constants/analytics';
import {useIsAdmin, useIsInternalTester} from '@/screens/shared/useIsAdmin';
import {useGoogleAnalyticsService} from '@/services';
import {
  selectHasDeposited,
  selectHasPlayed,
  selectIsVerified,
  selectUserPushNotificationsConsent,
  useIsSignedIn,
  useReduxSelector,
} from '@/store';

/**
 * A date becomes its epoch milliseconds, such as '1767225600000' for the start of 2026 in UTC.
 * Without a date, the result is the string 'false'.
 */
const formatTimestamp = (date: Date | false | null) => (date ? String(date.getTime()) : 'false');

/** Keeps the signed-in player's analytics properties up to date. */
export function useUpdateGAUserProperties() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const isSignedIn = useIsSignedIn();
  const isVerified = String(Boolean(useReduxSelector(selectIsVerified)));
  const marketingPush = String(Boolean(useReduxSelector(selectUserPushNotificationsConsent)));
  const hasPlayed = formatTimestamp(useReduxSelector(selectHasPlayed));
  const hasDeposited = formatTimestamp(useReduxSelector(selectHasDeposited));
  const isAdmin = useIsAdmin();
  const isInternalTester = useIsInternalTester();
  const nonAdminRole = isInternalTester ? UserPersona.INTERNAL_TESTER : UserPersona.PLAYER;
  // The admin role wins if a player is both an admin and a tester.
  const role = isAdmin ? UserPersona.ADMIN : nonAdminRole;

  useEffect(() => {
    // Sign-in is also a dependency, so signing in sends the set even if no property changed.
    if (!isSignedIn) return;
    void googleAnalyticsService.setUserProperties({
      [GAUserProperty.IS_VERIFIED]: isVerified,
      [GAUserProperty.ROLE]: role,
      [GAUserProperty.PUSH_NOTIFICATIONS]: marketingPush,
      [GAUserProperty.HAS_PLAYED]: hasPlayed,
      [GAUserProperty.HAS_DEPOSITED]: hasDeposited,
    });
  }, [googleAnalyticsService, isSignedIn, isVerified, role, marketingPush, hasPlayed, hasDeposited]);
}
