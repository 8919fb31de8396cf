import type {User} from '@/services/records';

import {Refusal} from '../refusal';
import {checkOperator, type Routes, type SandboxRequest} from '../routing';
import type {World} from '../world';
import {day} from '../world/clock';
import type {Player} from '../world/players';
import {checkUsername} from './sessions';

/** The player in the address: one's own account, or anybody's for operators. */
export function playerInPath({params, player}: SandboxRequest, world: World): Player {
  if (params.userId === player.id) return player;
  const other = player.roles.includes('admin') ? world.accounts.find(params.userId) : undefined;
  if (!other) throw new Refusal(403, 'core.4', 'Not your account');
  return other;
}

function describe(player: Player, {clock}: World): User {
  const {id, username, email, phone, image, consent, identity, signedUp, roles} = player;
  return {
    _id: id,
    profile: {
      username,
      ...(email && {email: {address: email, verified: true}}),
      ...(phone && {phone: {number: phone, verified: true}}),
      ...(image && {image}),
      consent,
    },
    details: {},
    events: {
      identityVerification: {
        verified: identity.isVerified,
        hasAttemptedToVerify: identity.hasAttempted,
        ...(identity.attemptsRemaining !== undefined && {attemptsRemaining: identity.attemptsRemaining}),
      },
      signUp: {timestamp: clock.toText(signedUp)},
    },
    roles,
  };
}

const attempts = 3;

/** People born in this year can't be found in any register, so every check of theirs fails. */
const unknownYear = '1900';

/** The file of a multipart form, whose bodies arrive as bytes. */
function readPhoto(body: Buffer, contentType = '') {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1];
  const text = Buffer.isBuffer(body) ? body.toString('latin1') : '';
  const part = boundary && text.split(`--${boundary}`).find(candidate => candidate.includes('name="photo"'));
  if (!part) return undefined;
  const start = part.indexOf('\r\n\r\n') + 4;
  const type = /content-type: *([^\r\n]+)/i.exec(part.slice(0, start))?.[1] ?? 'image/jpeg';
  return {type, content: Buffer.from(part.slice(start, -2), 'latin1')};
}

export const users: Routes = {
  'GET /api/v1/users/:userId': (request, world) => ({user: describe(playerInPath(request, world), world)}),

  'PATCH /api/v1/users/:userId': (request, world) => {
    const player = playerInPath(request, world);
    const {username, email, consent, fcmToken} = request.body;
    if (username !== undefined) {
      checkUsername(username, world);
      player.username = username;
    }
    if (email !== undefined) {
      if (world.accounts.withEmail(email)) throw new Refusal(400, 'usr.49', 'The address is taken');
      player.email = email;
    }
    if (consent) Object.assign(player.consent, consent);
    if (fcmToken) player.fcmToken = fcmToken;
    return {};
  },

  'POST /api/v1/users/:userId/images/profile': (request, world) => {
    const player = playerInPath(request, world);
    const photo = readPhoto(request.body, request.headers['content-type']);
    if (!photo) throw new Refusal(400, 'usr.28', 'No picture in the form');
    const path = `pictures/${player.id}-${world.pictures.size + 1}`;
    world.pictures.set(path, photo);
    player.image = {path, visible: 'true'};
    return {publicUrl: path};
  },

  'POST /api/v1/users/:userId/verification': (request, world) => {
    const {identity} = playerInPath(request, world);
    const left = identity.attemptsRemaining ?? attempts;
    if (left <= 0) throw new Refusal(400, 'usr.73', 'No attempts left');
    identity.hasAttempted = true;
    if (request.body.dobYear === unknownYear) {
      identity.attemptsRemaining = left - 1;
      if (left === 1) throw new Refusal(400, 'usr.73', 'No attempts left');
      throw new Refusal(400, 'usr.74', 'Nobody like that is known');
    }
    identity.isVerified = true;
    return {};
  },

  'PATCH /api/v1/users/:userId/status': (request, world) => {
    const player = playerInPath(request, world);
    if (request.body.newStatus !== 'deleted') throw new Refusal(400, 'core.6', 'No such status');
    world.players.splice(world.players.indexOf(player), 1);
    return {};
  },

  'POST /api/v1/users/self-exclude': ({player, body}, {clock}) => {
    if (![1, 2, 3].includes(body.limit)) throw new Refusal(400, 'core.6', 'One to three years');
    player.excludedUntil = clock.now + body.limit * 365 * day;
    return {};
  },

  'POST /api/v1/users/initial-location': ({player, headers}) => {
    if (!headers.xpoint) throw new Refusal(400, 'core.6', 'No location');
    if (player.hasSavedLocation) throw new Refusal(400, 'usr.85', 'Known already');
    player.hasSavedLocation = true;
    return {};
  },

  'GET /api/v2/users': (request, world) => {
    checkOperator(request);
    const {query} = request;
    const {accounts} = world;
    const found =
      accounts.withUsername(query.get('username') ?? '') ??
      (query.has('emailAddress') ? accounts.withEmail(query.get('emailAddress')!) : undefined) ??
      accounts.find(query.get('userIds') ?? '');
    return {users: found ? [describe(found, world)] : []};
  },

  'GET /api/v1/users/:userId/referral': (request, world) => ({
    link: `${request.origin}/pages/invitation?from=${playerInPath(request, world).username}`,
  }),
};
