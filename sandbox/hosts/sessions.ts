/*
 * Handles logins, sign-ups, password resets and phone verification. For a login, `authenticate`
 * picks a check by type and returns the player or throws, and `createSession` turns that player
 * into a pair of tokens. Accounts, pending resets and the verification code live in the shared
 * `World`, which is how the separate requests of a flow are connected. The handlers finish their
 * checks before they change an account, so a rejected request leaves it as it was.
 */
import {randomInt} from 'node:crypto';

import {ApiError} from '../apiError';
import {createResponse, type Routes, type SandboxRequest} from '../routing';
import {createToken, parseToken} from '../tokens';
import type {World} from '../world';
import type {Behavior} from '../world/behavior';
import {isSelfExcluded, type Player} from '../world/players';

/** Lifetime in seconds. */
const refreshTokenLifetime = 90 * 24 * 3600;
/**
 * Exactly ten digits, without a country code or separators.
 */
const phoneNumberPattern = /^\d{10}$/;
/**
 * The anchors make the pattern cover the whole name. `checkUsername` and the route that looks up
 * names share it, so they agree on what is valid.
 */
const usernamePattern = /^[A-Za-z0-9_]{4,15}$/;

/**
 * `exp` counts seconds, hence the division of the current milliseconds. The access token's
 * lifetime is read from `behavior` on each call, so a change affects only later sessions. The two
 * tokens differ in `type`, which `authenticate` checks on a refresh.
 */
export function createSession({id: userId}: Player, {behavior}: World) {
  const now = Math.floor(Date.now() / 1000);
  return {
    accessToken: createToken({userId, type: 'access', exp: now + behavior.accessTokenLifetime}),
    refreshToken: createToken({userId, type: 'refresh', exp: now + refreshTokenLifetime}),
    userId,
  };
}

/**
 * A single code serves phone logins, password resets and new numbers alike. A missing code fails
 * like a wrong one.
 */
function checkVerificationCode(code: string | undefined, behavior: Behavior) {
  if (code !== behavior.verificationCode) throw new ApiError(400, 'usr.1', 'Wrong code');
}

/**
 * Players may verify the number they already have. Without a signed-in player, any owner makes the
 * number unavailable.
 */
function checkPhoneNumberAvailable(
  number: string | undefined,
  signedInPlayer: Player | undefined,
  {accounts}: World,
) {
  const owner = accounts.findByPhone(number);
  if (owner && owner !== signedInPlayer) {
    throw new ApiError(400, 'usr.72', 'The number belongs to another account');
  }
}

type Authentication = {type: string; credentials?: Record<string, string | undefined>};

/** Returns the ID of a linked account, such as "google:jo". Logins with the same token belong to the same account. */
const getSocialAccountId = (type: string, providerToken = '') => `${type}:${providerToken}`;

/**
 * Returns the player so that callers can use the result as a defined value. The missing account
 * has to be ruled out first, because `isSelfExcluded` needs a player.
 */
function checkCanLogIn(player: Player | undefined, {clock}: World) {
  if (!player) throw new ApiError(404, 'usr.6', 'No such account');
  if (isSelfExcluded(player, clock)) throw new ApiError(400, 'usr.82', 'Excluded at their own wish');
  return player;
}

/**
 * Each way to log in passes through `checkCanLogIn`, so self-exclusion also stops a refresh. A new
 * case has to call it too.
 */
function authenticate({type, credentials = {}}: Authentication, world: World): Player {
  const {email, password, phone, code, providerToken, refreshToken} = credentials;
  const {accounts, behavior} = world;
  switch (type) {
    case 'refresh': {
      const token = parseToken(refreshToken ?? '');
      // Only a token of the type "refresh" counts, so an access token can't extend a session. A
      // wrong type gives false and an unknown ID gives undefined; both end in the same error.
      const player = token?.type === 'refresh' && accounts.find(String(token.userId));
      if (!player) throw new ApiError(400, 'auth.3', 'Refresh token expired');
      return checkCanLogIn(player, world);
    }
    case 'password': {
      // The account is checked before the password, so an excluded player gets `usr.82` even with
      // a wrong password.
      const player = checkCanLogIn(accounts.findByEmail(email), world);
      if (player.password !== password) throw new ApiError(400, 'usr.7', 'Wrong password');
      return player;
    }
    case 'phone':
      // The code is checked first, so a wrong one gives `usr.1` whether or not the number has an
      // account.
      checkVerificationCode(code, behavior);
      return checkCanLogIn(accounts.findByPhone(phone), world);
    case 'apple':
    case 'google':
    case 'facebook':
      return checkCanLogIn(accounts.findBySocialAccount(getSocialAccountId(type, providerToken)), world);
    default:
      throw new ApiError(400, 'usr.9', 'No such way to log in');
  }
}

/**
 * Tests the format before the lookup. It's exported because a later change of the username has to
 * follow the same rules as a sign-up.
 */
export function checkUsername(username: string, world: World) {
  if (!usernamePattern.test(username)) throw new ApiError(400, 'usr.12', 'Not a valid name');
  if (world.accounts.findByUsername(username)) throw new ApiError(400, 'usr.64', 'The name is taken');
}

function signUp({body}: SandboxRequest, world: World) {
  const {username, emailAddress: email, consent = {}, acceptedTerms, authentication} = body;
  const {type, credentials = {}}: Authentication = authentication;
  checkUsername(username, world);
  if (!acceptedTerms) throw new ApiError(400, 'usr.10', 'The terms are not accepted');
  const {password, phone, providerToken} = credentials;
  if (type === 'password' && !(email && password)) {
    throw new ApiError(400, 'usr.10', 'Nothing to log in with');
  }
  // Without a provider token this stays falsy, so a phone sign-up doesn't store a meaningless ID
  // such as "phone:".
  const socialAccount = providerToken && getSocialAccountId(type, providerToken);
  const {accounts} = world;
  // One match by email address, phone number or linked account is enough to refuse the sign-up.
  // Each lookup runs only if the one before it found nothing.
  const existingAccount =
    accounts.findByEmail(email) ?? accounts.findByPhone(phone) ?? accounts.findBySocialAccount(socialAccount);
  if (existingAccount) throw new ApiError(400, 'usr.49', 'There is an account already');
  const player = accounts.signUp({
    username,
    email,
    // Notifications are off until the app turns them on.
    consent: {...consent, marketingPush: false},
    password,
    phone,
    socialAccount,
  });
  // The response contains no tokens. The client gets them by logging in with a separate request.
  return createResponse(201, {userId: player.id});
}

export const sessions: Routes = {
  'POST /api/v1/sessions': ({body}, world) => createSession(authenticate(body.authentication, world), world),

  'POST /api/v2/users': signUp,

  'GET /api/v1/users/emails/:address': ({params}, world) => ({
    exists: Boolean(world.accounts.findByEmail(params.address)),
  }),

  'GET /api/v1/usernames/:name': ({params}, world) => ({
    exists: Boolean(world.accounts.findByUsername(params.name!)),
    valid: usernamePattern.test(params.name!),
  }),

  'POST /api/v1/usernames/randomUsername': () => ({username: `Rookie${randomInt(10_000, 1_000_000)}`}),

  'POST /api/v2/users/passwordReset': ({body}, world) => {
    const player = world.accounts.findByEmail(body.emailAddress);
    if (player) world.passwordResets.push(player);
    // Don't reveal whether the email address belongs to an account.
    return {length: world.behavior.verificationCode.length};
  },

  'PATCH /api/v1/users/passwordReset/:code': ({params, body}, world) => {
    // Comes before `pop`, so a mistyped code doesn't use up the pending reset.
    checkVerificationCode(params.code, world.behavior);
    // The request names no account, so the reset applies to the player who was added last. `pop`
    // also removes the entry, so it works once.
    const player = world.passwordResets.pop();
    if (!player) throw new ApiError(400, 'usr.2', 'The code has expired');
    player.password = body.newPassword;
    return {};
  },

  'POST /api/v1/phones/:number/verification': ({params, body, signedInPlayer}, world) => {
    if (!phoneNumberPattern.test(params.number!)) throw new ApiError(400, 'usr.96', 'Not a phone number');
    // Only this intent needs a free number. For others, `hasAccount` in the response tells whether
    // the number is in use.
    if (body.intent === 'addNumberToAccount') checkPhoneNumberAvailable(params.number, signedInPlayer, world);
    const {length} = world.behavior.verificationCode;
    return {
      hasAccount: Boolean(world.accounts.findByPhone(params.number)),
      // The app expects six digits if `length` is missing.
      length: length === 6 ? undefined : length,
    };
  },

  /** New users verify their phone number before they sign up, so there may be no signed-in player. */
  'PATCH /api/v1/phones/:number/verification/:code': ({params, signedInPlayer}, world) => {
    checkVerificationCode(params.code, world.behavior);
    if (!signedInPlayer) return {};
    // Another account may have taken the number since the code was requested, so this is checked
    // again right before the number is stored.
    checkPhoneNumberAvailable(params.number, signedInPlayer, world);
    signedInPlayer.phone = params.number;
    return {};
  },
};
