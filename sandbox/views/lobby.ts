import type {ContestsLobby, LobbyContest, LobbyHero, LobbySection} from '@/services/records';

import {contestSeeds, type ContestSeed} from '../data/contests';
import type {World} from '../world';
import type {FreeContest} from '../world/freeContests';
import {createMediaImage, text} from './common';

const describePaid = (contest: ContestSeed): LobbyContest => ({
  _id: contest.id,
  type: contest.type,
  renderType: contest.renderType,
  title: contest.title,
  subtitle: contest.subtitle,
  lobby: {title: contest.title, image: createMediaImage(`/contests/${contest.renderType}.png`)},
  ...(contest.type === 'squad' && {league: 'nba', statistic: 'POINTS'}),
});

const describeFree = (contest: FreeContest, {freeContests, clock}: World): LobbyContest => ({
  ...describePaid(contest.seed),
  entriesCount: freeContests.getEntries(contest).length + 12_480,
  scheduled: clock.toIsoDate(contest.start),
  prize: contest.prizes.map(({type, prize}) => ({type, prize})),
});

type Wanted = {origin: string; isSectioned: boolean; statuses: string[]};

/** Tiles are nearly square where the rows of the grid are flat, and leave room for what the client writes on them. */
const tilePicture = ({renderType}: LobbyContest) => createMediaImage(`/tiles/${renderType}.png`);

function describeHeroes(
  free: LobbyContest[],
  {origin, isSectioned}: Wanted,
  {heroImages}: World,
): LobbyHero[] {
  const hero = (name: string, action: LobbyHero['action'], more: Partial<LobbyHero> = {}): LobbyHero => ({
    type: 'fullImage',
    action,
    image: createMediaImage(heroImages[action] || `/heroes/${name}.png`),
    ...more,
  });
  const button = {marginTop: 138, width: 150, height: 40};
  return [
    hero('welcome', 'welcome', {button}),
    hero('whirlo', 'contest', {contest: describePaid(contestSeeds.wheels), button}),
    hero('deposit', 'deposit', {button}),
    hero('trekline', 'contest', {contest: describePaid(contestSeeds.squad)}),
    ...free
      .filter(({renderType}) => renderType === 'gameScore')
      .slice(-1)
      .map(contest =>
        hero('final-whistle', 'contest', {contest, ...(isSectioned && {image: tilePicture(contest)})}),
      ),
    hero('friends', 'referAFriend', {button}),
    hero('rules', 'openWebview', {url: `${origin}/pages/rules`, isUrlExternal: false}),
    hero('season', 'noOp'),
  ];
}

/** What there is to play; the paid games never end. */
export function describeLobby(world: World, wanted: Wanted): ContestsLobby {
  const {isSectioned, statuses} = wanted;
  const paid = [contestSeeds.pickEm, contestSeeds.wheels, contestSeeds.squad].map(describePaid);
  const free = world.freeContests.all
    .filter(contest => statuses.includes(world.freeContests.getStatus(contest)))
    .map(contest => describeFree(contest, world));
  const sections: LobbySection[] = [
    {type: 'dfs', title: text('lobby.sectionTitle.dfs'), contests: paid},
    {
      type: 'freeToPlay',
      title: text('lobby.sectionTitle.pickEm'),
      contests: free.map(contest => ({
        ...contest,
        lobby: {...contest.lobby, image: tilePicture(contest)},
      })),
    },
  ];
  return {
    contests: [...paid, ...free],
    heroes: describeHeroes(free, wanted, world),
    sections: isSectioned ? sections : [],
  };
}
