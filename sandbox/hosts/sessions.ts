import {Refusal} from '../refusal';
import {reply, type Routes, type SandboxRequest} from '../routing';
import {createToken, readToken} from '../tokens';
import type {World} from '../world';
import type {Player} from '../world/players';

/** The code of every text message and e-mail that the sandbox would send. */
export const fixedCode = '123456';

const refreshLifetime = 90 * 24 * 3600;
const numberOfPhone = /^\d{10}$/;
const validUsername = /^[A-Za-z0-9_]{4,15}$/;

function createSession({id: userId}: Player, {behaviour}: World) {
  const now = Math.floor(Date.now() / 1000);
  return {
    accessToken: createToken({userId, type: 'access', exp: now + behaviour.sessionLength}),
    refreshToken: createToken({userId, type: 'refresh', exp: now + refreshLifetime}),
    userId,
  };
}

type Authentication = {type: string; credentials?: Record<string, string | undefined>};

/** Social tokens begin with the account they stand for, so that tests can come back as the same person. */
const socialAccount = (type: string, providerToken = '') => `${type}:${providerToken}`;

function logIn({type, credentials = {}}: Authentication, world: World): Player {
  const {email, password, phone, code, providerToken, refreshToken} = credentials;
  const {accounts} = world;
  const known = (player: Player | undefined) => {
    if (!player) throw new Refusal(404, 'usr.6', 'No such account');
    if (player.excludedUntil && player.excludedUntil > world.clock.now) {
      throw new Refusal(400, 'usr.82', 'Excluded at their own wish');
    }
    return player;
  };
  switch (type) {
    case 'refresh': {
      const token = readToken(refreshToken ?? '');
      const player = token?.type === 'refresh' && accounts.find(String(token.userId));
      if (!player) throw new Refusal(400, 'auth.3', 'Refresh token expired');
      return player;
    }
    case 'password': {
      const player = known(accounts.withEmail(email));
      if (player.password !== password) throw new Refusal(400, 'usr.7', 'Wrong password');
      return player;
    }
    case 'phone':
      if (code !== fixedCode) throw new Refusal(400, 'usr.1', 'Wrong code');
      return known(accounts.withPhone(phone));
    case 'apple':
    case 'google':
    case 'facebook':
      return known(accounts.all.find(player => player.socialAccount === socialAccount(type, providerToken)));
    default:
      throw new Refusal(400, 'usr.9', 'No such way to log in');
  }
}

export function checkUsername(username: string, world: World) {
  if (!validUsername.test(username)) throw new Refusal(400, 'usr.12', 'Not a valid name');
  if (world.accounts.withUsername(username)) throw new Refusal(400, 'usr.64', 'The name is taken');
}

function signUp({body}: SandboxRequest, world: World) {
  const {username, emailAddress: email, consent = {}, acceptedTerms, authentication} = body;
  const {type, credentials = {}}: Authentication = authentication;
  checkUsername(username, world);
  if (!acceptedTerms) throw new Refusal(400, 'usr.10', 'The terms are not accepted');
  const isTaken =
    (email && world.accounts.withEmail(email)) ||
    (type === 'phone' && world.accounts.withPhone(credentials.phone));
  if (isTaken) throw new Refusal(400, 'usr.49', 'There is an account already');
  const player = world.accounts.signUp({
    username,
    email,
    consent,
    password: credentials.password,
    phone: credentials.phone,
    ...(credentials.providerToken && {socialAccount: socialAccount(type, credentials.providerToken)}),
  });
  return reply(201, {userId: player.id});
}

function checkCode(code: string | undefined) {
  if (code !== fixedCode) throw new Refusal(400, 'usr.1', 'Wrong code');
}

export const sessions: Routes = {
  'POST /api/v1/sessions': ({body}, world) => createSession(logIn(body.authentication, world), world),

  'POST /api/v2/users': signUp,

  'GET /api/v1/users/emails/:address': ({params}, world) => ({
    exists: Boolean(world.accounts.withEmail(params.address)),
  }),

  'GET /api/v1/usernames/:name': ({params}, world) => ({
    exists: Boolean(world.accounts.withUsername(params.name!)),
    valid: validUsername.test(params.name!),
  }),

  'POST /api/v1/usernames/randomUsername': (_, world) => ({
    username: `Rookie${1000 + world.players.length}`,
  }),

  'POST /api/v2/users/passwordReset': ({body}, world) => {
    const player = world.accounts.withEmail(body.emailAddress);
    if (player) world.passwordResets.push(player);
    // The reply must not tell who has an account.
    return {length: fixedCode.length};
  },

  'PATCH /api/v1/users/passwordReset/:code': ({params, body}, world) => {
    checkCode(params.code);
    const player = world.passwordResets.pop();
    if (!player) throw new Refusal(400, 'usr.2', 'The code has expired');
    player.password = body.newPassword;
    return {};
  },

  'POST /api/v1/phones/:number/verification': ({params, body, visitor}, world) => {
    if (!numberOfPhone.test(params.number!)) throw new Refusal(400, 'usr.96', 'Not a phone number');
    const owner = world.accounts.withPhone(params.number);
    if (body.intent === 'addNumberToAccount' && owner && owner !== visitor) {
      throw new Refusal(400, 'usr.72', 'The number belongs to another account');
    }
    return {hasAccount: Boolean(owner), length: fixedCode.length};
  },

  /** Also proves the number of somebody who is only about to sign up. */
  'PATCH /api/v1/phones/:number/verification/:code': ({params, visitor}) => {
    checkCode(params.code);
    if (visitor) visitor.phone = params.number;
    return {};
  },
};
