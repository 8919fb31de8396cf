/*
 * Serves pictures, which are either drawn on request or were uploaded earlier. Drawn pictures
 * start as SVG: the path selects a renderer, and serveImage converts the result to PNG when
 * needed. Uploaded ones are returned with their stored type and content.
 */
import {parse} from 'node:path';

import {banners} from '../media/banners';
import {renderLeagueIcon} from '../media/leagueIcons';
import {renderAthlete, renderAvatar, renderJersey} from '../media/people';
import {rasterize} from '../media/raster';
import {ApiError} from '../apiError';
import {createResponse, type Routes} from '../routing';
import type {World} from '../world';

const createImageResponse = (type: string, content: string | Buffer) =>
  createResponse(200, content, {'content-type': type, 'cache-control': 'max-age=3600'});

/**
 * The return type never lets this call stand on the right of the ?? operator, where the result
 * then keeps its type without undefined.
 */
function throwNotFound(): never {
  throw new ApiError(404, 'core.404', 'No such picture');
}

function renderSvg(kind: string, name: string, {sports}: World) {
  if (kind === 'leagues') return renderLeagueIcon(name);
  if (kind === 'athletes') {
    const athlete = sports.athletes.find(({id}) => id === name);
    return renderAthlete(athlete ?? throwNotFound());
  }
  if (kind === 'kits') {
    const team = sports.teams.find(({id}) => id === name);
    return renderJersey(team ?? throwNotFound());
  }
  // Covers both an unknown kind and a banner renderer that returns nothing for this name.
  return banners[kind]?.(name) ?? throwNotFound();
}

/** Returns the rendered image as an SVG or PNG file, depending on the file extension. */
function serveImage(file: string, render: (name: string) => string) {
  // For example, 12.png splits into the name 12 and the extension .png. Any extension other than
  // .svg produces a PNG.
  const {name, ext} = parse(file);
  const svg = render(name);
  if (ext === '.svg') return createImageResponse('image/svg+xml', svg);
  return createImageResponse('image/png', rasterize(svg));
}

export const media: Routes = {
  'GET /media/:kind/:file': ({params}, world) =>
    serveImage(params.file!, name => renderSvg(params.kind!, name, world)),

  'GET /user-content/avatars/:file': ({params}) => serveImage(params.file!, renderAvatar),

  'GET /user-content/pictures/:name': ({params}, {uploadedImages}) => {
    // The keys of the map include the pictures/ prefix, so it has to be added to the name.
    const {type, content} = uploadedImages.get(`pictures/${params.name}`) ?? throwNotFound();
    return createImageResponse(type, content);
  },
};
