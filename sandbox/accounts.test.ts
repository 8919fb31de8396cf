/*
 * Checks the sandbox's account routes from the outside: a test sends requests with `call`, or with
 * the `get` and `post` of a session that `logIn` returns, and compares the status or the error
 * code in the body. `createSession` covers both logging in and refreshing a session, so several
 * tests share it. `sandbox()` gives direct access where a test has to change the token lifetime or
 * look at stored data.
 */
import {prepareSandbox} from './testing';
import {createToken} from './tokens';
import {defaultBehavior} from './world/behavior';

const {call, logIn, sandbox} = prepareSandbox();

const {verificationCode} = defaultBehavior;

const createSession = (type: string, credentials: Record<string, string>) =>
  call('POST', '/api/v1/sessions', {body: {authentication: {type, credentials}, eventInfo: {}}});

// Each row holds the type, the credentials for logging in and those for signing up. The latter
// omit the phone code and the email, which the sign-up body has as `emailAddress`.
test.each([
  ['password', {email: 'new@example.test', password: 'longenough'}, {password: 'longenough'}],
  ['phone', {phone: '2015559999', code: verificationCode}, {phone: '2015559999'}],
  ['google', {providerToken: 'somebody'}, {providerToken: 'somebody'}],
] as const)(
  'a player can sign up with the authentication type "%s" and then log in',
  async (type, credentials, signUpCredentials) => {
    // The same credentials must fail before the sign-up, or the later login would prove nothing.
    expect((await createSession(type, credentials)).body.code).toBe('usr.6');

    const {status} = await call('POST', '/api/v2/users', {
      body: {
        username: 'Newcomer',
        emailAddress: 'new@example.test',
        authentication: {type, credentials: signUpCredentials},
        acceptedTerms: true,
        consent: {marketingEmail: true},
      },
    });
    expect(status).toBe(201);

    const {body} = await createSession(type, credentials);
    const token = body.accessToken;
    const {user} = (await call('GET', `/api/v1/users/${body.userId}`, {token})).body;
    expect(user).toMatchObject({
      profile: {username: 'Newcomer'},
      events: {identityVerification: {verified: false}},
    });
  },
);

test('an expired session can be refreshed several times with the same refresh token', async () => {
  // With a lifetime of 0, ann's access token has expired by the first request.
  sandbox().control.setBehavior({accessTokenLifetime: 0});
  const ann = await logIn('ann');
  expect(await ann.get(`/api/v1/users/${ann.userId}`)).toMatchObject({status: 401, body: {code: 'core.1'}});

  // Raised before the refresh, because the new tokens would otherwise expire at once too.
  sandbox().control.setBehavior({accessTokenLifetime: 600});
  const {refreshToken, accessToken} = ann;
  // Both rounds send the original pair, so a refresh must not use up its token.
  for (let i = 0; i < 2; i += 1) {
    const {status, body} = await createSession('refresh', {refreshToken, accessToken});
    expect(status).toBe(200);
    const {accessToken: token} = body;
    expect((await call('GET', `/api/v1/users/${ann.userId}`, {token})).status).toBe(200);
  }
  expect((await createSession('refresh', {refreshToken: 'lost', accessToken})).body.code).toBe('auth.3');
});

test('a self-excluded player can neither deposit money nor refresh the session', async () => {
  const {post, refreshToken, accessToken} = await logIn('ann');
  expect((await post('/api/v1/users/self-exclude', {limit: 1})).status).toBe(200);
  const deposit = await post('/api/v1/deposit/card/charge/card-ann', {amount: '5000'});
  expect(deposit.body.code).toBe('payments.77');
  expect((await createSession('refresh', {refreshToken, accessToken})).body.code).toBe('usr.82');
});

test('players can read only their own account, operators all accounts, and signed-out users none', async () => {
  // Signed-out users have a token too. It opens the lobby, but not an account.
  const token = createToken({anonymous: true});
  expect((await call('GET', '/api/v1/lobby/contests', {token})).status).toBe(200);
  expect((await call('GET', '/api/v1/users/u1', {token})).status).toBe(401);

  const [ben, gia] = [await logIn('ben'), await logIn('gia')];
  expect((await ben.get('/api/v1/users/u1')).body.code).toBe('core.4');
  expect((await gia.get('/api/v1/users/u1')).body.user.profile.username).toBe('Ann');
  expect((await gia.get('/api/v2/users?username=ann')).body.users).toHaveLength(1);
});

test('the identity check is blocked after three failed attempts', async () => {
  const ben = await logIn('ben');
  const verify = async (dobYear: string) =>
    (await ben.post(`/api/v1/users/${ben.userId}/verification`, {firstName: 'Ben', dobYear})).body.code;

  // The elements are awaited one after the other, so the third attempt is the one that gets the
  // blocking code.
  expect([await verify('1900'), await verify('1900'), await verify('1900')]).toEqual([
    'usr.74',
    'usr.74',
    'usr.73',
  ]);
  // A different year gets the blocking code as well, while finn, who has no failed attempts, still
  // passes below.
  expect(await verify('1990')).toBe('usr.73');

  const finn = await logIn('finn');
  const details = {firstName: 'Finn', dobYear: '1990'};
  expect((await finn.post(`/api/v1/users/${finn.userId}/verification`, details)).status).toBe(200);
});

test('an uploaded profile image is served without changes', async () => {
  const ann = await logIn('ann');
  // The bytes include a line break and some that aren't valid UTF-8, so a parser that treats the
  // upload as text would damage the photo.
  const photo = Buffer.from([0xff, 0xd8, 0, 1, 2, 0x0d, 0x0a, 0xff, 0xd9]);
  const form = Buffer.concat([
    Buffer.from('--cut\r\nContent-Disposition: form-data; name="photo"; filename="me.jpg"\r\n'),
    Buffer.from('Content-Type: image/jpeg\r\n\r\n'),
    photo,
    Buffer.from('\r\n--cut\r\nContent-Disposition: form-data; name="userId"\r\n\r\nu1\r\n--cut--\r\n'),
  ]);
  const {body} = await ann.post(`/api/v1/users/${ann.userId}/images/profile`, form, {
    'content-type': 'multipart/form-data; boundary=cut',
  });

  const {user} = (await ann.get(`/api/v1/users/${ann.userId}`)).body;
  expect(user.profile.image.path).toBe(body.publicUrl);
  // The returned URL is the profile's image path, the key of the stored image and the end of its
  // address.
  expect(sandbox().world.uploadedImages.get(body.publicUrl)).toEqual({type: 'image/jpeg', content: photo});
  const image = await call('GET', `/user-content/${body.publicUrl}`);
  expect(image).toMatchObject({status: 200, headers: {'content-type': 'image/jpeg'}});
});

test('a password reset requires the verification code, which works only once', async () => {
  await call('POST', '/api/v2/users/passwordReset', {body: {emailAddress: 'ann@example.test'}});
  const reset = (code: string) =>
    call('PATCH', `/api/v1/users/passwordReset/${code}`, {body: {newPassword: 'another1'}});

  // A wrong code must not use up the right one, and a used code gets a different error than a
  // wrong one.
  expect((await reset('000000')).body.code).toBe('usr.1');
  expect((await reset(verificationCode)).status).toBe(200);
  expect((await reset(verificationCode)).body.code).toBe('usr.2');
  expect((await createSession('password', {email: 'ann@example.test', password: 'another1'})).status).toBe(
    200,
  );
});
