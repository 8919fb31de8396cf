import {Refusal, type Routes} from '../routing';
import {createToken, readToken} from '../tokens';
import type {World} from '../world';

const accessLifetime = 30 * 60;

function createSession(userId: string) {
  const now = Math.floor(Date.now() / 1000);
  return {
    accessToken: createToken({userId, type: 'access', exp: now + accessLifetime}),
    refreshToken: createToken({userId, type: 'refresh', exp: now + 90 * 24 * 3600}),
  };
}

type Credentials = {email?: string; password?: string; refreshToken?: string};

function findPlayer(type: string, {email, password, refreshToken}: Credentials, world: World) {
  if (type === 'refresh') {
    const userId = readToken(refreshToken ?? '')?.userId;
    const player = world.players.find(({id}) => id === userId);
    if (!player) throw new Refusal(400, 'auth.3', 'Refresh token expired');
    return player;
  }
  const player = world.players.find(candidate => candidate.email === email?.toLowerCase());
  if (!player) throw new Refusal(404, 'usr.6', 'No such account');
  if (player.password !== password) throw new Refusal(400, 'usr.7', 'Wrong password');
  return player;
}

export const sessions: Routes = {
  'POST /api/v1/sessions': ({body}, world) => {
    const {type, credentials} = body.authentication;
    const {id} = findPlayer(type, credentials, world);
    return {...createSession(id), userId: id};
  },
};
