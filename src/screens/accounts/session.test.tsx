/*
 * Tests logging in, logging out, signing up and the marketing consent of new players by running
 * the hooks against a simulated backend and recorded SDK calls. A typical test fills the store,
 * runs a hook, and then checks the requests, the store, the root history and the SDK calls. Lost,
 * delayed and failed responses are set up through `backend.control` before the hook runs. Many
 * checks compare complete lists of calls, so they depend on recordings that start empty in each
 * test.
 */
import {useNotificationConsent} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {networkingService} from '@/services/networking';
import {store} from '@/store';
import {setAnonToken, setTokens} from '@/store/authentication';
import * as registration from '@/store/registration';
import {resetSettings} from '@/store/settings';

import {clearSentRequest} from './sendOnce';
import {useFetchUser} from './useFetchUser';
import {useLogIn, type LogInInput} from './useLogIn';
import {useLogOut} from './useLogOut';
import {useSignUp} from './useSignUp';

/**
 * `control` alters responses and lists requests, while `world` holds the players and accounts that
 * the backend knows.
 */
const backend = prepareBackend();
/**
 * `getCalls` returns the arguments of each recorded SDK call, and `setResult` replaces what an SDK
 * function returns or does.
 */
const vendors = globalThis.__sandbox!;

const sessionsPath = '/api/v1/sessions';
const accountsPath = '/api/v2/users';
/**
 * A player who already exists in the backend. Tests vary one field at a time: another password is
 * rejected, and another email address logs in as Cleo.
 */
const ann = {method: 'emailPassword', email: 'ann@example.test', password: 'letmein1'} as const;
/**
 * Unknown referral fields are sent as null, not left out.
 */
const noReferral = {referredBy: null, campaign: null, channel: null};

/**
 * Each call is a separate `runHook`. Tests that need two operations from the same hook call
 * `backend.runHook` themselves.
 */
const logIn = (input: LogInInput) => backend.runHook(useLogIn, operation => operation.logIn(input));
/**
 * The parameter types come from the hook, so a changed `signUp` signature shows up here as a type
 * error.
 */
const signUp = (...input: Parameters<ReturnType<typeof useSignUp>['signUp']>) =>
  backend.runHook(useSignUp, operation => operation.signUp(...input));

const getSignedInUserId = () => store.getState().authentication.userId;

describe('logging in', () => {
  test('stores the session, clears the sign-up data, identifies the player to the SDKs, and opens the lobby', async () => {
    // There must be typed data to clear, or the check of `registration.email` below would prove
    // nothing.
    store.dispatch(registration.setEmail({email: 'typed@before.test'}));
    expect(await logIn(ann)).toEqual({success: true, error: null});

    const {email, password} = ann;
    const authentication = {type: 'password', credentials: {email, password}};
    // The `emailPassword` method is sent as type `password`, and only the email address and
    // password go into the credentials.
    expect(backend.getRequestBodies('POST', sessionsPath)).toEqual([{authentication, eventInfo: {}}]);
    const userId = getSignedInUserId();
    expect(userId).toBeTruthy();
    expect(store.getState().authentication.refreshToken).toBeTruthy();
    expect(store.getState().registration.email).toBe('');
    expect(backend.getRootHistory()).toEqual([['tabs']]);
    expect(vendors.getCalls('analytics.setUserId')).toEqual([[userId]]);
    expect(vendors.getCalls('analytics.logEvent')).toEqual([['login', {method: 'emailPassword'}]]);
    expect(vendors.getCalls('liveChat.loginUser')).toEqual([[{userId}]]);
    expect(vendors.getCalls('crashReports.setUserId')).toEqual([[userId]]);
  });

  // One case for each login method, each with its own error code.
  test.each([
    [{...ann, password: 'letmein2'}, 'usr.7'],
    [{method: 'phone', phone: '2015550101', code: '000000'}, 'usr.1'],
    [{method: 'google', providerToken: 'nobody'}, 'usr.6'],
  ] satisfies [LogInInput, string][])(
    'changes no state if the backend rejects the credentials %j',
    async (input, errorCode) => {
      // Only a successful login may clear the sign-up data, so this number has to survive the
      // rejection.
      store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
      expect(await logIn(input)).toMatchObject({error: {errorCode}});
      expect(getSignedInUserId()).toBeNull();
      expect(store.getState().registration.phoneNumber).toBe('2015550101');
      expect(backend.getRootHistory()).toEqual([]);
    },
  );

  // The response arrives with just one field set to null. A partial session must not be stored: if
  // `userId` is missing, the access token that did arrive has to be dropped too.
  test.each(['accessToken', 'userId'])('fails if the response has no %s', async field => {
    backend.control.mockNextResponse('POST', sessionsPath, {change: {[field]: null}});
    expect((await logIn(ann)).error).toBeTruthy();
    expect(store.getState().authentication).toMatchObject({accessToken: null, userId: null});
    expect(backend.getRootHistory()).toEqual([]);
  });

  // The delays follow the order of the requests. `[100, 0]` holds back Ann's response so that
  // Cleo's arrives first, and `[0, 100]` does the opposite. Cleo's login starts second, so it has
  // to win both times.
  test.each([
    ['last', [100, 0]],
    ['first', [0, 100]],
  ])(
    'keeps the newer of two simultaneous logins if the response to the older one arrives %s',
    async (_, delays) => {
      for (const delay of delays) backend.control.mockNextResponse('POST', sessionsPath, {delay});
      const inputs = [ann, {...ann, email: 'cleo@example.test'}];
      // Starts both logins without waiting for the first, which makes them overlap.
      await backend.runHook(useLogIn, operation => Promise.all(inputs.map(operation.logIn)));
      expect(backend.getRequestBodies('POST', sessionsPath)).toHaveLength(2);
      const cleo = backend.world.players.find(({username}) => username === 'Cleo');
      expect(getSignedInUserId()).toBe(cleo?.id);
      // One call, not two: the outdated login must not report Ann to analytics, even if her
      // response arrives first.
      expect(vendors.getCalls('analytics.setUserId')).toEqual([[getSignedInUserId()]]);
    },
  );

  test('succeeds if the live chat fails', async () => {
    // This promise rejects, which must not change the outcome of the login.
    vendors.setResult('liveChat.loginUser', () => Promise.reject(new Error('offline')));
    expect(await logIn(ann)).toEqual({success: true, error: null});
  });
});

test('logging out clears the player data even if SDKs fail', async () => {
  // The anonymous token is the one authentication value that has to survive logging out.
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  // Throws at once instead of returning a rejected promise, so a `catch` on the returned promise
  // alone wouldn't handle it.
  const fail = () => {
    throw new Error('broken');
  };
  // All three fail in the same run, so the remaining steps have to run after several errors, not
  // just one.
  for (const step of ['liveChat.logout', 'crashReports.setUserId', 'marketingLinks.logout']) {
    vendors.setResult(step, fail);
  }
  // `spyOn` still calls the real method. It only adds the call count checked below.
  const clearLocationHeader = jest.spyOn(networkingService, 'clearLocationHeader');
  const dismissAllOverlays = jest.spyOn(navigation, 'dismissAllOverlays');

  await backend.runHook(useLogOut, ({logOut}) => logOut());

  expect(store.getState().authentication).toEqual({
    accessToken: null,
    refreshToken: null,
    userId: null,
    anonToken: 'anonymous',
  });
  expect(backend.getRootHistory()).toEqual([['@onboarding/home']]);
  expect(dismissAllOverlays).toHaveBeenCalledTimes(1);
  expect(clearLocationHeader).toHaveBeenCalledTimes(1);
  expect(vendors.getCalls('analytics.setUserId')).toEqual([[null]]);
  // Logging out sends nothing to the backend.
  expect(backend.control.requests).toEqual([]);
});

describe('signing up', () => {
  // `sendOnce` keeps the last request in a module variable. Without this reset, a test that reuses
  // an email address could find its sign-up already confirmed and send nothing.
  beforeEach(clearSentRequest);

  const newcomer = {username: 'newcomer', acceptedTerms: true};

  // `account` is the expected sign-up body besides the `newcomer` fields, and `loggedReferral`
  // holds only the referral fields that aren't null. A referral passed as input replaces the
  // stored one completely: the first case sends `referredBy: null` although the store contains
  // `ann`. With `ignoreEmail`, the body has no email address.
  test.each([
    {
      method: 'emailPassword',
      input: {referral: {referredBy: null, campaign: 'promo1', channel: 'friends'}},
      account: {
        authentication: {type: 'password', credentials: {password: 'secret1'}},
        emailAddress: 'new@example.test',
        consent: {marketingEmail: true},
        eventInfo: {referral: {referredBy: null, campaign: 'promo1', channel: 'friends'}},
      },
      logInAuthentication: {type: 'password', credentials: {email: 'new@example.test', password: 'secret1'}},
      loggedReferral: {campaign: 'promo1', channel: 'friends'},
    },
    {
      method: 'phone',
      input: {ignoreEmail: true},
      account: {
        authentication: {type: 'phone', credentials: {phone: '2015559999'}},
        consent: {marketingEmail: true, marketingPhone: false},
        eventInfo: {referral: {...noReferral, referredBy: 'ann'}},
      },
      logInAuthentication: {type: 'phone', credentials: {phone: '2015559999', code: '123456'}},
      loggedReferral: {referredBy: 'ann'},
    },
    {
      method: 'google',
      input: {ignoreEmail: true},
      account: {
        authentication: {type: 'google', credentials: {providerToken: 'jo'}},
        consent: {marketingEmail: true},
        eventInfo: {referral: {...noReferral, referredBy: 'ann'}},
      },
      logInAuthentication: {type: 'google', credentials: {providerToken: 'jo'}},
      loggedReferral: {referredBy: 'ann'},
    },
  ] as const)('by $method creates an account, reports it, and logs in', async expected => {
    const {method, input, account, logInAuthentication, loggedReferral} = expected;
    // Every case stores the data of all three methods. The exact comparison of the bodies then
    // shows that only the chosen method's data is sent, for example no password or phone number
    // for Google.
    store.dispatch(registration.setMethod({method}));
    store.dispatch(registration.setUsername({username: 'newcomer'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    store.dispatch(registration.setPhoneNumber({phoneNumber: '2015559999'}));
    store.dispatch(registration.setPhoneCode({phoneCode: '123456'}));
    store.dispatch(registration.setMarketingPhoneConsent({marketingPhoneConsent: false}));
    store.dispatch(registration.setProviderToken({providerToken: 'jo'}));
    store.dispatch(registration.setReferredBy({referredBy: 'ann'}));

    expect(await signUp(input)).toEqual({success: true, error: null, needsLogIn: false});

    expect(backend.getRequestBodies('POST', accountsPath)).toEqual([{...newcomer, ...account}]);
    // A sign-up logs in with a second request. For the phone method, the code appears only here
    // and not in the account request.
    expect(backend.getRequestBodies('POST', sessionsPath)).toEqual([
      {authentication: logInAuthentication, eventInfo: {}},
    ]);
    expect(getSignedInUserId()).toBeTruthy();
    // The order matters: the sign-up is reported before the login.
    expect(vendors.getCalls('analytics.logEvent')).toEqual([
      ['sign_up', {method}],
      ['login', {method}],
    ]);
    expect(vendors.getCalls('marketingLinks.logCompleteRegistration')).toEqual([
      [{description: 'Sign Up', customData: {method, ...loggedReferral}}],
    ]);
  });

  test('reports a taken username, even after a lost request', async () => {
    // `needsLogIn` is false because no account was created for this player.
    const usernameTaken = {error: {errorCode: 'usr.64'}, needsLogIn: false};
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'late@example.test'}));
    expect(await signUp({username: 'Cleo'})).toMatchObject(usernameTaken);
    // The first rejection is definite, so no login is attempted.
    expect(backend.getRequestBodies('POST', sessionsPath)).toEqual([]);

    // Another player may take the username between a lost request and the retry.
    backend.control.mockNextResponse('POST', accountsPath, {drop: true});
    // The outcome doesn't matter here. The call leaves an unconfirmed request behind, which makes
    // the rejection of the retry ambiguous, yet the player must still see the plain username
    // error.
    await signUp({username: 'Cleo'});
    expect(await signUp({username: 'Cleo'})).toMatchObject(usernameTaken);
  });

  // With `dropAfter` the backend creates the account and only the response is lost. With `drop`
  // the request never takes effect, so the retry has to create the account.
  test.each([
    ['response', {dropAfter: true}],
    ['request', {drop: true}],
  ])('creates one account if the player retries after a lost %s', async (_, fault) => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    backend.control.mockNextResponse('POST', accountsPath, fault);
    // The array elements are evaluated in order, so the second attempt starts only after the first
    // has ended.
    const [firstOutcome, secondOutcome] = await backend.runHook(useSignUp, async operation => [
      await operation.signUp({username: 'newcomer'}),
      await operation.signUp({username: 'newcomer'}),
    ]);
    // After a lost response nobody knows yet whether the account exists, so the first attempt
    // can't ask for a login.
    expect(firstOutcome).toMatchObject({error: {errorCode: 2}, needsLogIn: false});
    expect(secondOutcome).toEqual({success: true, error: null, needsLogIn: false});
    expect(getSignedInUserId()).toBe(backend.world.accounts.findByUsername('newcomer')!.id);
  });

  // The backend accepts one sign-up per email address or phone number, so the first username
  // stays. The retry as `somebody` therefore ends in the session of `newcomer`, and a warning
  // tells the player.
  test.each(['emailPassword', 'phone'] as const)(
    'by %s logs in to the created account if the player retries with another username after a lost response',
    async method => {
      // Replaces the overlay so that nothing opens and the warning's inputs can be read from the
      // mock.
      const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
      store.dispatch(registration.setMethod({method}));
      store.dispatch(registration.setEmail({email: 'new@example.test'}));
      store.dispatch(registration.setPassword({password: 'secret1'}));
      store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
      store.dispatch(registration.setPhoneCode({phoneCode: '123456'}));
      backend.control.mockNextResponse('POST', accountsPath, {dropAfter: true});
      await signUp({username: 'newcomer'});
      expect(await signUp({username: 'somebody'})).toEqual({success: true, error: null, needsLogIn: false});
      expect(getSignedInUserId()).toBe(backend.world.accounts.findByUsername('newcomer')!.id);
      expect(showOverlay.mock.lastCall?.[0].inputs).toMatchObject({
        i18nKey: 'onboarding.signUp.openedEarlier',
      });
      showOverlay.mockRestore();
    },
  );

  // The last column holds running totals after each attempt. `[1, 1]` means reported at once and
  // not repeated. `[0, 1]` means that the first attempt ended without a known account, and the
  // retry reported it.
  test.each([
    ['at the first attempt if the login fails', sessionsPath, {status: 500}, [1, 1]],
    ['at the second attempt if the response is lost', accountsPath, {dropAfter: true}, [0, 1]],
    ['at the second attempt if the request is lost', accountsPath, {drop: true}, [0, 1]],
  ])('reports a new account only once, %s', async (_, path, fault, reportsAfterEachAttempt) => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    backend.control.mockNextResponse('POST', path, fault);
    for (const reports of reportsAfterEachAttempt) {
      await signUp({username: 'newcomer'});
      const events = vendors.getCalls('analytics.logEvent').filter(([name]) => name === 'sign_up');
      expect(events).toHaveLength(reports);
      expect(vendors.getCalls('marketingLinks.logCompleteRegistration')).toHaveLength(reports);
    }
  });

  test('returns `needsLogIn` if the account was created but the first login failed', async () => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    // The fault applies to the login request only, so the account request before it succeeds.
    backend.control.mockNextResponse('POST', sessionsPath, {
      status: 500,
      body: {code: 'core.500', message: 'down'},
    });
    // The error comes from the login, while `needsLogIn` says that the account exists and another
    // sign-up would be pointless.
    expect(await signUp({username: 'newcomer'})).toMatchObject({
      error: {errorCode: 'core.500'},
      needsLogIn: true,
    });
  });
});

describe('marketing notifications for a new player', () => {
  const credentials = {method: 'emailPassword', email: 'new@example.test', password: 'secret1'} as const;
  const signUpAsNewcomer = () => signUp({username: 'newcomer'});
  const setPermission = (status: string) => vendors.setResult('notificationPermission.check', status);
  // Reads the backend's account, not the store, so it shows what was really saved. Without an
  // account it returns undefined, which fails both `toBe(true)` and `toBe(false)`.
  const isOptedIn = () => backend.world.accounts.findByUsername('newcomer')?.consent.marketingPush;

  // Repeats the consent step and waits for it, so that the checks that follow don't run too early.
  const fetchUser = async () => {
    await backend.runHook(useFetchUser, operation => operation.fetchUser());
    // `fetchUser` doesn't wait until the consent is saved.
    await backend.runHook(useNotificationConsent, consent => consent.handleUserNotificationStatus());
  };
  // The player's own choice in the app, which is separate from the device permission.
  const declineInApp = () =>
    backend.runHook(useNotificationConsent, consent =>
      consent.updateUserNotificationsConsent({pushNotificationsConsentStatus: false}),
    );

  // All tests in this group sign up with the same email address, so the previous request has to be
  // forgotten first.
  beforeEach(() => {
    clearSentRequest();
    const {method, email, password} = credentials;
    store.dispatch(registration.setMethod({method}));
    store.dispatch(registration.setEmail({email}));
    store.dispatch(registration.setPassword({password}));
  });

  // In the last two cases the sign-up ends without a session and a separate login follows. The
  // player is still new, so the consent has to turn on there as well.
  test.each([
    ['a sign-up', undefined],
    ['a login that follows a lost sign-up response', {path: accountsPath, response: {dropAfter: true}}],
    ['a login that follows a failed first login', {path: sessionsPath, response: {status: 500}}],
  ])('turn on after %s if the device already allows them', async (_, fault) => {
    setPermission('granted');
    if (fault) backend.control.mockNextResponse('POST', fault.path, fault.response);
    await signUpAsNewcomer();
    if (fault) await logIn(credentials);
    await fetchUser();
    expect(isOptedIn()).toBe(true);
  });

  test('turn on when the device allows them after a restart, and stay off after the player declines them', async () => {
    setPermission('denied');
    await signUpAsNewcomer();
    await fetchUser();
    expect(isOptedIn()).toBe(false);

    // The refusal so far came from the device, not from the player. The app must still treat the
    // choice as open after a restart, so the later permission turns the consent on.
    await backend.restartApp();
    setPermission('granted');
    await fetchUser();
    expect(isOptedIn()).toBe(true);

    // The device permission stays granted from here on, so only the player's choice can keep the
    // consent off.
    await declineInApp();
    await fetchUser();
    expect(isOptedIn()).toBe(false);

    // Resetting the settings imitates a phone that knows nothing about the earlier choice. The
    // login that follows must not turn the consent on again.
    const moveToNewPhone = () => store.dispatch(resetSettings());
    moveToNewPhone();
    await logIn(credentials);
    await fetchUser();
    expect(isOptedIn()).toBe(false);
  });
});
