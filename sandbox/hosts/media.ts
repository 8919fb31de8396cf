import {Refusal} from '../refusal';
import {reply, type Routes} from '../routing';
import {banners} from '../media/banners';
import {leagueIcon} from '../media/leagueIcons';
import {athletePicture, avatar, kit} from '../media/people';
import type {World} from '../world';

const cached = {'cache-control': 'max-age=3600'};

/** Browsers go by the type, not by the ending, so every picture can be a drawing. */
const picture = (svg: string) => reply(200, svg, {'content-type': 'image/svg+xml', ...cached});

function missing(): never {
  throw new Refusal(404, 'core.404', 'No such picture');
}

function draw(kind: string, name: string, {sports}: World) {
  if (kind === 'leagues') return leagueIcon(name);
  if (kind === 'athletes') return athletePicture(sports.athletes.find(({id}) => id === name) ?? missing());
  if (kind === 'kits') return kit(sports.teams.find(({id}) => id === name) ?? missing());
  return banners[kind]?.(name) ?? missing();
}

const withoutEnding = (name = '') => name.replace(/\.\w+$/, '');

export const media: Routes = {
  'GET /media/:kind/:name': ({params}, world) =>
    picture(draw(params.kind!, withoutEnding(params.name), world)),

  'GET /user-content/avatars/:name': ({params}) => picture(avatar(withoutEnding(params.name))),

  'GET /user-content/pictures/:name': ({params}, {pictures}) => {
    const {type, content} = pictures.get(`pictures/${params.name}`) ?? missing();
    return reply(200, content, {'content-type': type, ...cached});
  },
};
