/*
 * Shows and changes players: their profile, picture, identity check, exclusion and deletion.
 * Handlers receive the player as `owner` or `player` and change that object directly, so there is
 * no separate step to save it. `serializeUser` builds what clients see, both for a single user and
 * for the operators' search.
 */
import type {User} from '@/services/records';

import {ApiError} from '../apiError';
import {checkOperator, type Routes} from '../routing';
import type {World} from '../world';
import {day} from '../world/clock';
import type {Player} from '../world/players';
import {checkUsername} from './sessions';

/**
 * Only the fields picked here reach the client, so the player's password stays out. An email
 * address or phone number is reported as verified as soon as it exists.
 */
function serializeUser(player: Player, {clock}: World): User {
  const {id, username, email, phone, image, consent, identity, signedUpAt, roles} = player;
  return {
    _id: id,
    profile: {
      username,
      email: email ? {address: email, verified: true} : undefined,
      phone: phone ? {number: phone, verified: true} : undefined,
      image,
      consent,
    },
    details: {},
    events: {
      identityVerification: {
        verified: identity.isVerified,
        hasAttemptedToVerify: identity.hasAttempted,
        // Omit the field if it's undefined. `toJSON` would send null, which means that no attempts are left.
        ...(identity.attemptsRemaining !== undefined && {attemptsRemaining: identity.attemptsRemaining}),
      },
      signUp: {timestamp: clock.toIsoDate(signedUpAt)},
    },
    roles,
  };
}

/**
 * Applies until a player has a count of their own. The first failed check then stores 2.
 */
const maxVerificationAttempts = 3;

/** Players with this birth year fail the identity check. */
const unverifiableBirthYear = '1900';

/** Extracts the photo from a multipart form. */
function parsePhoto(body: Buffer, contentType = '') {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1];
  // In latin1 each byte is one character, so the picture survives the way to text and back. UTF-8
  // would replace invalid bytes. A body that isn't a Buffer gives no parts, and the result is
  // undefined.
  const text = Buffer.isBuffer(body) ? body.toString('latin1') : '';
  const part = boundary && text.split(`--${boundary}`).find(candidate => candidate.includes('name="photo"'));
  if (!part) return undefined;
  // An empty line ends the headers of the part; 4 is the length of its two line breaks.
  const start = part.indexOf('\r\n\r\n') + 4;
  const type = /content-type: *([^\r\n]+)/i.exec(part.slice(0, start))?.[1] ?? 'image/jpeg';
  // The last two characters are the line break before the next boundary and don't belong to the
  // picture.
  return {type, content: Buffer.from(part.slice(start, -2), 'latin1')};
}

export const users: Routes = {
  'GET /api/v1/users/:userId': ({owner}, world) => ({user: serializeUser(owner, world)}),

  'PATCH /api/v1/users/:userId': ({owner, body}, world) => {
    const {username, email, consent, fcmToken} = body;
    if (username !== undefined) {
      checkUsername(username, world);
      owner.username = username;
    }
    if (email !== undefined) {
      const existingAccount = world.accounts.findByEmail(email);
      // Players may send their current address again; only another account blocks it.
      if (existingAccount && existingAccount !== owner)
        throw new ApiError(400, 'usr.49', 'The address is taken');
      owner.email = email;
    }
    // Merges the settings, so those missing from the request keep their values.
    if (consent) Object.assign(owner.consent, consent);
    if (fcmToken) owner.fcmToken = fcmToken;
    return {};
  },

  'POST /api/v1/users/:userId/images/profile': ({owner, body, headers}, {uploadedImages}) => {
    const photo = parsePhoto(body, headers['content-type']);
    if (!photo) throw new ApiError(400, 'usr.28', 'No picture in the form');
    // The count goes up with each new path: if two pictures are stored, this one ends in "-3". A
    // player's next picture thus gets a different path.
    const path = `pictures/${owner.id}-${uploadedImages.size + 1}`;
    uploadedImages.set(path, photo);
    owner.image = {path, visible: 'true'};
    return {publicUrl: path};
  },

  'POST /api/v1/users/:userId/verification': ({owner: {identity}, body}) => {
    // `??` replaces only a missing count. A stored 0 stays 0 and is refused below.
    const remainingAttempts = identity.attemptsRemaining ?? maxVerificationAttempts;
    if (remainingAttempts <= 0) throw new ApiError(400, 'usr.73', 'No attempts left');
    identity.hasAttempted = true;
    if (body.dobYear === unverifiableBirthYear) {
      // Starting from 3, the first two failures store 2 and 1 and give `usr.74`. The third stores
      // 0 and gives `usr.73`, as does any further attempt.
      identity.attemptsRemaining = remainingAttempts - 1;
      if (remainingAttempts === 1) throw new ApiError(400, 'usr.73', 'No attempts left');
      throw new ApiError(400, 'usr.74', 'Nobody like that is known');
    }
    identity.isVerified = true;
    return {};
  },

  'PATCH /api/v1/users/:userId/status': ({owner, body}, {players}) => {
    if (body.newStatus !== 'deleted') throw new ApiError(400, 'core.6', 'No such status');
    // `splice` changes the shared array itself. A filtered copy would leave the world's list as it
    // was.
    players.splice(players.indexOf(owner), 1);
    return {};
  },

  'POST /api/v1/users/self-exclude': ({player, body}, {clock}) => {
    if (![1, 2, 3].includes(body.limit)) throw new ApiError(400, 'core.6', 'One to three years');
    // A year counts as 365 days, so a limit of 2 means 730 days from the sandbox clock's current
    // time.
    player.excludedUntil = clock.now + body.limit * 365 * day;
    return {};
  },

  'POST /api/v1/users/initial-location': ({player, headers}) => {
    if (!headers.xpoint) throw new ApiError(400, 'core.6', 'No location');
    // The location can be saved once; a repeated request gets `usr.85`.
    if (player.hasSavedLocation) throw new ApiError(400, 'usr.85', 'Known already');
    player.hasSavedLocation = true;
    return {};
  },

  'GET /api/v2/users': (request, world) => {
    checkOperator(request);
    const {query} = request;
    const {accounts} = world;
    // Tries the username, then the email address, then the ID, and stops at the first match, so
    // the list has one user at most.
    const player =
      accounts.findByUsername(query.get('username') ?? '') ??
      (query.has('emailAddress') ? accounts.findByEmail(query.get('emailAddress')!) : undefined) ??
      accounts.find(query.get('userIds') ?? '');
    return {users: player ? [serializeUser(player, world)] : []};
  },

  'GET /api/v1/users/:userId/referral': ({owner, origin}) => ({
    link: `${origin}/pages/invitation?from=${owner.username}`,
  }),
};
