import {randomInt} from 'node:crypto';

import {Refusal} from '../refusal';
import {reply, type Routes, type SandboxRequest} from '../routing';
import {createToken, readToken} from '../tokens';
import type {World} from '../world';
import type {Behaviour} from '../world/behaviour';
import {isExcluded, type Player} from '../world/players';

const refreshLifetime = 90 * 24 * 3600;
const numberOfPhone = /^\d{10}$/;
const validUsername = /^[A-Za-z0-9_]{4,15}$/;

export function createSession({id: userId}: Player, {behaviour}: World) {
  const now = Math.floor(Date.now() / 1000);
  return {
    accessToken: createToken({userId, type: 'access', exp: now + behaviour.sessionLength}),
    refreshToken: createToken({userId, type: 'refresh', exp: now + refreshLifetime}),
    userId,
  };
}

function checkCode(code: string | undefined, behaviour: Behaviour) {
  if (code !== behaviour.code) throw new Refusal(400, 'usr.1', 'Wrong code');
}

/** A number belongs to one account. */
function checkNumber(number: string | undefined, visitor: Player | undefined, {accounts}: World) {
  const holder = accounts.withPhone(number);
  if (holder && holder !== visitor) {
    throw new Refusal(400, 'usr.72', 'The number belongs to another account');
  }
}

type Authentication = {type: string; credentials?: Record<string, string | undefined>};

/** Social tokens begin with the account they stand for, so that tests can come back as the same person. */
const socialAccount = (type: string, providerToken = '') => `${type}:${providerToken}`;

function logIn({type, credentials = {}}: Authentication, world: World): Player {
  const {email, password, phone, code, providerToken, refreshToken} = credentials;
  const {accounts, behaviour} = world;
  const known = (player: Player | undefined) => {
    if (!player) throw new Refusal(404, 'usr.6', 'No such account');
    if (isExcluded(player, world.clock)) {
      throw new Refusal(400, 'usr.82', 'Excluded at their own wish');
    }
    return player;
  };
  switch (type) {
    case 'refresh': {
      const token = readToken(refreshToken ?? '');
      const player = token?.type === 'refresh' && accounts.find(String(token.userId));
      if (!player) throw new Refusal(400, 'auth.3', 'Refresh token expired');
      return known(player);
    }
    case 'password': {
      const player = known(accounts.withEmail(email));
      if (player.password !== password) throw new Refusal(400, 'usr.7', 'Wrong password');
      return player;
    }
    case 'phone':
      checkCode(code, behaviour);
      return known(accounts.withPhone(phone));
    case 'apple':
    case 'google':
    case 'facebook':
      return known(accounts.withSocialAccount(socialAccount(type, providerToken)));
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
  const {password, phone, providerToken} = credentials;
  if (type === 'password' && !(email && password)) throw new Refusal(400, 'usr.10', 'Nothing to log in with');
  const social = providerToken && socialAccount(type, providerToken);
  const {accounts} = world;
  if (accounts.withEmail(email) || accounts.withPhone(phone) || accounts.withSocialAccount(social)) {
    throw new Refusal(400, 'usr.49', 'There is an account already');
  }
  const player = accounts.signUp({username, email, consent, password, phone, socialAccount: social});
  return reply(201, {userId: player.id});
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

  'POST /api/v1/usernames/randomUsername': () => ({username: `Rookie${randomInt(10_000, 1_000_000)}`}),

  'POST /api/v2/users/passwordReset': ({body}, world) => {
    const player = world.accounts.withEmail(body.emailAddress);
    if (player) world.passwordResets.push(player);
    // The reply must not tell who has an account.
    return {length: world.behaviour.code.length};
  },

  'PATCH /api/v1/users/passwordReset/:code': ({params, body}, world) => {
    checkCode(params.code, world.behaviour);
    const player = world.passwordResets.pop();
    if (!player) throw new Refusal(400, 'usr.2', 'The code has expired');
    player.password = body.newPassword;
    return {};
  },

  'POST /api/v1/phones/:number/verification': ({params, body, visitor}, world) => {
    if (!numberOfPhone.test(params.number!)) throw new Refusal(400, 'usr.96', 'Not a phone number');
    if (body.intent === 'addNumberToAccount') checkNumber(params.number, visitor, world);
    const {length} = world.behaviour.code;
    return {
      hasAccount: Boolean(world.accounts.withPhone(params.number)),
      // Only an unusual length is told.
      length: length === 6 ? undefined : length,
    };
  },

  /** Also proves the number of somebody who is only about to sign up. */
  'PATCH /api/v1/phones/:number/verification/:code': ({params, visitor}, world) => {
    checkCode(params.code, world.behaviour);
    if (!visitor) return {};
    checkNumber(params.number, visitor, world);
    visitor.phone = params.number;
    return {};
  },
};
