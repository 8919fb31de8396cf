import {randomInt} from 'node:crypto';

import {ApiError} from '../apiError';
import {createResponse, type Routes, type SandboxRequest} from '../routing';
import {createToken, parseToken} from '../tokens';
import type {World} from '../world';
import type {Behavior} from '../world/behavior';
import {isSelfExcluded, type Player} from '../world/players';

const refreshLifetime = 90 * 24 * 3600;
const numberOfPhone = /^\d{10}$/;
const validUsername = /^[A-Za-z0-9_]{4,15}$/;

export function createSession({id: userId}: Player, {behavior}: World) {
  const now = Math.floor(Date.now() / 1000);
  return {
    accessToken: createToken({userId, type: 'access', exp: now + behavior.accessTokenLifetime}),
    refreshToken: createToken({userId, type: 'refresh', exp: now + refreshLifetime}),
    userId,
  };
}

function checkCode(code: string | undefined, behaviour: Behavior) {
  if (code !== behaviour.verificationCode) throw new ApiError(400, 'usr.1', 'Wrong code');
}

/** A number belongs to one account. */
function checkNumber(number: string | undefined, visitor: Player | undefined, {accounts}: World) {
  const holder = accounts.findByPhone(number);
  if (holder && holder !== visitor) {
    throw new ApiError(400, 'usr.72', 'The number belongs to another account');
  }
}

type Authentication = {type: string; credentials?: Record<string, string | undefined>};

/** Social tokens begin with the account they stand for, so that tests can come back as the same person. */
const socialAccount = (type: string, providerToken = '') => `${type}:${providerToken}`;

function logIn({type, credentials = {}}: Authentication, world: World): Player {
  const {email, password, phone, code, providerToken, refreshToken} = credentials;
  const {accounts, behavior} = world;
  const known = (player: Player | undefined) => {
    if (!player) throw new ApiError(404, 'usr.6', 'No such account');
    if (isSelfExcluded(player, world.clock)) {
      throw new ApiError(400, 'usr.82', 'Excluded at their own wish');
    }
    return player;
  };
  switch (type) {
    case 'refresh': {
      const token = parseToken(refreshToken ?? '');
      const player = token?.type === 'refresh' && accounts.find(String(token.userId));
      if (!player) throw new ApiError(400, 'auth.3', 'Refresh token expired');
      return known(player);
    }
    case 'password': {
      const player = known(accounts.findByEmail(email));
      if (player.password !== password) throw new ApiError(400, 'usr.7', 'Wrong password');
      return player;
    }
    case 'phone':
      checkCode(code, behavior);
      return known(accounts.findByPhone(phone));
    case 'apple':
    case 'google':
    case 'facebook':
      return known(accounts.findBySocialAccount(socialAccount(type, providerToken)));
    default:
      throw new ApiError(400, 'usr.9', 'No such way to log in');
  }
}

export function checkUsername(username: string, world: World) {
  if (!validUsername.test(username)) throw new ApiError(400, 'usr.12', 'Not a valid name');
  if (world.accounts.findByUsername(username)) throw new ApiError(400, 'usr.64', 'The name is taken');
}

function signUp({body}: SandboxRequest, world: World) {
  const {username, emailAddress: email, consent = {}, acceptedTerms, authentication} = body;
  const {type, credentials = {}}: Authentication = authentication;
  checkUsername(username, world);
  if (!acceptedTerms) throw new ApiError(400, 'usr.10', 'The terms are not accepted');
  const {password, phone, providerToken} = credentials;
  if (type === 'password' && !(email && password))
    throw new ApiError(400, 'usr.10', 'Nothing to log in with');
  const social = providerToken && socialAccount(type, providerToken);
  const {accounts} = world;
  if (accounts.findByEmail(email) || accounts.findByPhone(phone) || accounts.findBySocialAccount(social)) {
    throw new ApiError(400, 'usr.49', 'There is an account already');
  }
  const player = accounts.signUp({username, email, consent, password, phone, socialAccount: social});
  return createResponse(201, {userId: player.id});
}

export const sessions: Routes = {
  'POST /api/v1/sessions': ({body}, world) => createSession(logIn(body.authentication, world), world),

  'POST /api/v2/users': signUp,

  'GET /api/v1/users/emails/:address': ({params}, world) => ({
    exists: Boolean(world.accounts.findByEmail(params.address)),
  }),

  'GET /api/v1/usernames/:name': ({params}, world) => ({
    exists: Boolean(world.accounts.findByUsername(params.name!)),
    valid: validUsername.test(params.name!),
  }),

  'POST /api/v1/usernames/randomUsername': () => ({username: `Rookie${randomInt(10_000, 1_000_000)}`}),

  'POST /api/v2/users/passwordReset': ({body}, world) => {
    const player = world.accounts.findByEmail(body.emailAddress);
    if (player) world.passwordResets.push(player);
    // The reply must not tell who has an account.
    return {length: world.behavior.verificationCode.length};
  },

  'PATCH /api/v1/users/passwordReset/:code': ({params, body}, world) => {
    checkCode(params.code, world.behavior);
    const player = world.passwordResets.pop();
    if (!player) throw new ApiError(400, 'usr.2', 'The code has expired');
    player.password = body.newPassword;
    return {};
  },

  'POST /api/v1/phones/:number/verification': ({params, body, visitor}, world) => {
    if (!numberOfPhone.test(params.number!)) throw new ApiError(400, 'usr.96', 'Not a phone number');
    if (body.intent === 'addNumberToAccount') checkNumber(params.number, visitor, world);
    const {length} = world.behavior.verificationCode;
    return {
      hasAccount: Boolean(world.accounts.findByPhone(params.number)),
      // Only an unusual length is told.
      length: length === 6 ? undefined : length,
    };
  },

  /** Also proves the number of somebody who is only about to sign up. */
  'PATCH /api/v1/phones/:number/verification/:code': ({params, visitor}, world) => {
    checkCode(params.code, world.behavior);
    if (!visitor) return {};
    checkNumber(params.number, visitor, world);
    visitor.phone = params.number;
    return {};
  },
};
