import {parse} from 'node:path';

import {banners} from '../media/banners';
import {leagueIcon} from '../media/leagueIcons';
import {renderAthlete, renderAvatar, renderJersey} from '../media/people';
import {rasterize} from '../media/raster';
import {ApiError} from '../apiError';
import {createResponse, type Routes} from '../routing';
import type {World} from '../world';

const file = (type: string, content: string | Buffer) =>
  createResponse(200, content, {'content-type': type, 'cache-control': 'max-age=3600'});

function missing(): never {
  throw new ApiError(404, 'core.404', 'No such picture');
}

function draw(kind: string, name: string, {sports}: World) {
  if (kind === 'leagues') return leagueIcon(name);
  if (kind === 'athletes') return renderAthlete(sports.athletes.find(({id}) => id === name) ?? missing());
  if (kind === 'kits') return renderJersey(sports.teams.find(({id}) => id === name) ?? missing());
  return banners[kind]?.(name) ?? missing();
}

/** In the form that the ending names. */
function picture(path: string, drawingOf: (name: string) => string) {
  const {name, ext} = parse(path);
  const drawing = drawingOf(name);
  return ext === '.svg' ? file('image/svg+xml', drawing) : file('image/png', rasterize(drawing));
}

export const media: Routes = {
  'GET /media/:kind/:file': ({params}, world) =>
    picture(params.file!, name => draw(params.kind!, name, world)),

  /** One of the client's own paths begins without a slash. */
  'GET /mediatesselLobbyHeroes/:file': ({params}, world) =>
    picture(params.file!, name => draw('tesselLobbyHeroes', name, world)),

  'GET /user-content/avatars/:file': ({params}) => picture(params.file!, renderAvatar),

  'GET /user-content/pictures/:name': ({params}, {uploadedImages}) => {
    const {type, content} = uploadedImages.get(`pictures/${params.name}`) ?? missing();
    return file(type, content);
  },
};
