import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {networkingService} from '@/services/networking';
import {store} from '@/store';
import {setAnonToken, setTokens} from '@/store/authentication';
import * as registration from '@/store/registration';

import {useLogIn, type LogInInput} from './useLogIn';
import {useLogOut} from './useLogOut';
import {useSignUp} from './useSignUp';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;

const sessions = '/api/v1/sessions';
const accounts = '/api/v2/users';
const ann = {method: 'emailPassword', email: 'ann@example.test', password: 'letmein1'} as const;
const noReferral = {referredBy: null, campaign: null, channel: null};

const logIn = (input: LogInInput) => backend.runHook(useLogIn, operation => operation.logIn(input));
const signUp = (...input: Parameters<ReturnType<typeof useSignUp>['signUp']>) =>
  backend.runHook(useSignUp, operation => operation.signUp(...input));

const signedInAs = () => store.getState().authentication.userId;

describe('logging in', () => {
  test('stores the session, empties the sign-up, names the player everywhere and opens the lobby', async () => {
    store.dispatch(registration.setEmail({email: 'typed@before.test'}));
    expect(await logIn(ann)).toEqual({success: true, error: null});

    const {email, password} = ann;
    const authentication = {type: 'password', credentials: {email, password}};
    expect(backend.getRequestBodies('POST', sessions)).toEqual([{authentication, eventInfo: {}}]);
    const userId = signedInAs();
    expect(userId).toBeTruthy();
    expect(store.getState().authentication.refreshToken).toBeTruthy();
    expect(store.getState().registration.email).toBe('');
    expect(backend.getRootHistory()).toEqual([['tabs']]);
    expect(vendors.getCalls('analytics.setUserId')).toEqual([[userId]]);
    expect(vendors.getCalls('analytics.logEvent')).toEqual([['login', {method: 'emailPassword'}]]);
    expect(vendors.getCalls('liveChat.loginUser')).toEqual([[{userId}]]);
    expect(vendors.getCalls('crashReports.setUserId')).toEqual([[userId]]);
  });

  test.each([
    [{...ann, password: 'letmein2'}, 'usr.7'],
    [{method: 'phone', phone: '2015550101', code: '000000'}, 'usr.1'],
    [{method: 'google', providerToken: 'nobody'}, 'usr.6'],
  ] satisfies [LogInInput, string][])('a refusal of %j changes nothing', async (input, errorCode) => {
    store.dispatch(registration.setPhoneNumber({phoneNumber: '2015550101'}));
    expect(await logIn(input)).toMatchObject({error: {errorCode}});
    expect(signedInAs()).toBeNull();
    expect(store.getState().registration.phoneNumber).toBe('2015550101');
    expect(backend.getRootHistory()).toEqual([]);
  });

  test.each(['accessToken', 'userId'])('a reply without its %s opens no session', async member => {
    backend.control.mockNextResponse('POST', sessions, {change: {[member]: null}});
    expect((await logIn(ann)).error).toBeTruthy();
    expect(store.getState().authentication).toMatchObject({accessToken: null, userId: null});
    expect(backend.getRootHistory()).toEqual([]);
  });

  test.each([
    ['last', [100, 0]],
    ['first', [0, 100]],
  ])('as somebody else meanwhile counts, also when the first log-in answers %s', async (_, delays) => {
    for (const delay of delays) backend.control.mockNextResponse('POST', sessions, {delay});
    const inputs = [ann, {...ann, email: 'cleo@example.test'}];
    await backend.runHook(useLogIn, operation => Promise.all(inputs.map(operation.logIn)));
    expect(backend.getRequestBodies('POST', sessions)).toHaveLength(2);
    const cleo = backend.world.players.find(({username}) => username === 'Cleo');
    expect(signedInAs()).toBe(cleo?.id);
    expect(vendors.getCalls('analytics.setUserId')).toEqual([[signedInAs()]]);
  });

  test('a chat that fails keeps nobody out', async () => {
    vendors.setResult('liveChat.loginUser', () => Promise.reject(new Error('offline')));
    expect(await logIn(ann)).toEqual({success: true, error: null});
  });
});

test('logging out forgets the player on the device, whichever service fails', async () => {
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  const fail = () => {
    throw new Error('broken');
  };
  for (const step of ['liveChat.logout', 'crashReports.setUserId', 'marketingLinks.logout']) {
    vendors.setResult(step, fail);
  }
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
  expect(backend.control.requests).toEqual([]);
});

describe('signing up', () => {
  const newcomer = {username: 'newcomer', acceptedTerms: true};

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
      proof: {type: 'password', credentials: {email: 'new@example.test', password: 'secret1'}},
      credited: {campaign: 'promo1', channel: 'friends'},
    },
    {
      method: 'phone',
      input: {ignoreEmail: true},
      account: {
        authentication: {type: 'phone', credentials: {phone: '2015559999'}},
        consent: {marketingEmail: true, marketingPhone: false},
        eventInfo: {referral: {...noReferral, referredBy: 'ann'}},
      },
      proof: {type: 'phone', credentials: {phone: '2015559999', code: '123456'}},
      credited: {referredBy: 'ann'},
    },
    {
      method: 'google',
      input: {ignoreEmail: true},
      account: {
        authentication: {type: 'google', credentials: {providerToken: 'jo'}},
        consent: {marketingEmail: true},
        eventInfo: {referral: {...noReferral, referredBy: 'ann'}},
      },
      proof: {type: 'google', credentials: {providerToken: 'jo'}},
      credited: {referredBy: 'ann'},
    },
  ] as const)('by $method opens an account and logs in', async expected => {
    const {method, input, account, proof, credited} = expected;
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

    expect(backend.getRequestBodies('POST', accounts)).toEqual([{...newcomer, ...account}]);
    expect(backend.getRequestBodies('POST', sessions)).toEqual([{authentication: proof, eventInfo: {}}]);
    expect(signedInAs()).toBeTruthy();
    expect(vendors.getCalls('analytics.logEvent')).toContainEqual(['sign_up', {method}]);
    expect(vendors.getCalls('marketingLinks.logCompleteRegistration')).toEqual([
      [{description: 'Sign Up', customData: {method, ...credited}}],
    ]);
  });

  test('a refused account ends there, and the name can be corrected', async () => {
    const refusal = {error: {errorCode: 'usr.64'}, needsLogIn: false};
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'late@example.test'}));
    expect(await signUp({username: 'Cleo'})).toMatchObject(refusal);
    expect(backend.getRequestBodies('POST', sessions)).toEqual([]);

    // The name may also be taken between a request that got lost and the next press.
    backend.control.mockNextResponse('POST', accounts, {drop: true});
    await signUp({username: 'Cleo'});
    expect(await signUp({username: 'Cleo'})).toMatchObject(refusal);
  });

  test.each([{dropAfter: true}, {drop: true}])('a second press opens one account after %j', async fault => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    backend.control.mockNextResponse('POST', accounts, fault);
    const [first, second] = await backend.runHook(useSignUp, async operation => [
      await operation.signUp({username: 'newcomer'}),
      await operation.signUp({username: 'newcomer'}),
    ]);
    expect(first).toMatchObject({error: {errorCode: 2}, needsLogIn: false});
    expect(second).toEqual({success: true, error: null, needsLogIn: false});
    expect(signedInAs()).toBe(backend.world.accounts.findByUsername('newcomer')!.id);
  });

  test.each(['emailPassword', 'phone'] as const)(
    'who takes another name after a lost answer, by %s, gets into the account that is open',
    async method => {
      const tell = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
      store.dispatch(registration.setMethod({method}));
      store.dispatch(registration.setEmail({email: 'new@example.test'}));
      store.dispatch(registration.setPassword({password: 'secret1'}));
      store.dispatch(registration.setPhoneNumber({phoneNumber: '2015557000'}));
      store.dispatch(registration.setPhoneCode({phoneCode: '123456'}));
      backend.control.mockNextResponse('POST', accounts, {dropAfter: true});
      await signUp({username: 'newcomer'});
      expect(await signUp({username: 'somebody'})).toEqual({success: true, error: null, needsLogIn: false});
      expect(signedInAs()).toBe(backend.world.accounts.findByUsername('newcomer')!.id);
      expect(tell.mock.lastCall?.[0].inputs).toMatchObject({i18nKey: 'onboarding.signUp.openedEarlier'});
      tell.mockRestore();
    },
  );

  test('an account whose first log-in fails is told apart from none', async () => {
    store.dispatch(registration.setMethod({method: 'emailPassword'}));
    store.dispatch(registration.setEmail({email: 'new@example.test'}));
    store.dispatch(registration.setPassword({password: 'secret1'}));
    backend.control.mockNextResponse('POST', sessions, {
      status: 500,
      body: {code: 'core.500', message: 'down'},
    });
    expect(await signUp({username: 'newcomer'})).toMatchObject({
      error: {errorCode: 'core.500'},
      needsLogIn: true,
    });
  });
});
