import {parse} from 'node:path';

import {banners} from '../media/banners';
import {leagueIcon} from '../media/leagueIcons';
import {athletePicture, avatar, kit} from '../media/people';
import {rasterise} from '../media/raster';
import {Refusal} from '../refusal';
import {reply, type Routes} from '../routing';
import type {World} from '../world';

const file = (type: string, content: string | Buffer) =>
  reply(200, content, {'content-type': type, 'cache-control': 'max-age=3600'});

function missing(): never {
  throw new Refusal(404, 'core.404', 'No such picture');
}

function draw(kind: string, name: string, {sports}: World) {
  if (kind === 'leagues') return leagueIcon(name);
  if (kind === 'athletes') return athletePicture(sports.athletes.find(({id}) => id === name) ?? missing());
  if (kind === 'kits') return kit(sports.teams.find(({id}) => id === name) ?? missing());
  return banners[kind]?.(name) ?? missing();
}

/** In the form that the ending names. */
function picture(path: string, drawingOf: (name: string) => string) {
  const {name, ext} = parse(path);
  const drawing = drawingOf(name);
  return ext === '.svg' ? file('image/svg+xml', drawing) : file('image/png', rasterise(drawing));
}

export const media: Routes = {
  'GET /media/:kind/:file': ({params}, world) =>
    picture(params.file!, name => draw(params.kind!, name, world)),

  /** One of the client's own paths begins without a slash. */
  'GET /mediatesselLobbyHeroes/:file': ({params}, world) =>
    picture(params.file!, name => draw('tesselLobbyHeroes', name, world)),

  'GET /user-content/avatars/:file': ({params}) => picture(params.file!, avatar),

  'GET /user-content/pictures/:name': ({params}, {pictures}) => {
    const {type, content} = pictures.get(`pictures/${params.name}`) ?? missing();
    return file(type, content);
  },
};
