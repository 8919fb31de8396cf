/*
 * Builds the data behind the lobby: contest cards, hero banners and optional sections. Paid
 * contests come straight from the seeds, while free contests are picked from the world by status
 * and also get an entry count, a start date and prizes. The same serialized free contests feed the
 * flat list, one of the heroes and the free-to-play section, so all three agree on those values.
 * Tile images are set on copies, which leaves the flat list with its original images.
 */
import type {ContestsLobby, LobbyContest, LobbyHero, LobbySection} from '@/services/records';

import {contestSeeds, type ContestSeed} from '../data/contests';
import type {World} from '../world';
import type {FreeContest} from '../world/freeContests';
import {createMediaImage, createText} from './common';

const createLobbyContest = (contest: ContestSeed): LobbyContest => ({
  _id: contest.id,
  type: contest.type,
  renderType: contest.renderType,
  title: contest.title,
  subtitle: contest.subtitle,
  lobby: {title: contest.title, image: createMediaImage(`/contests/${contest.renderType}.png`)},
  ...(contest.type === 'squad' && {league: 'nba', statistic: 'POINTS'}),
});

/** Added to the number of simulated entries so that the app displays a realistic total. */
const additionalEntriesCount = 12_480;

/**
 * With 20 simulated entries, the displayed count is 20 + 12,480 = 12,500. Prizes are reduced to
 * type and prize, so any other field of a prize object stays out of the response.
 */
const createFreeLobbyContest = (contest: FreeContest, {freeContests, clock}: World): LobbyContest => ({
  ...createLobbyContest(contest.seed),
  entriesCount: freeContests.getEntries(contest).length + additionalEntriesCount,
  scheduled: clock.toIsoDate(contest.start),
  prize: contest.prizes.map(({type, prize}) => ({type, prize})),
});

type LobbyOptions = {origin: string; isSectioned: boolean; statuses: string[]};

const createTileImage = ({renderType}: LobbyContest) => createMediaImage(`/tiles/${renderType}.png`);

function createHeroes(
  freeContests: LobbyContest[],
  {origin, isSectioned}: LobbyOptions,
  {heroImages}: World,
): LobbyHero[] {
  // The fields in more are spread last, so they can replace the default image. An image set in
  // heroImages wins over the file named after the hero. That lookup uses the action, so both kinds
  // of contest hero share one entry.
  const createHero = (
    name: string,
    action: LobbyHero['action'],
    more: Partial<LobbyHero> = {},
  ): LobbyHero => ({
    type: 'fullImage',
    action,
    image: createMediaImage(heroImages[action] || `/heroes/${name}.png`),
    ...more,
  });
  const button = {marginTop: 138, width: 150, height: 40};
  // The hero for free contests takes the last gameScore contest in the list. Because slice(-1) of
  // an empty array is empty, the hero is left out when there is no such contest.
  return [
    createHero('welcome', 'welcome', {button}),
    createHero('whirlo', 'contest', {contest: createLobbyContest(contestSeeds.wheels), button}),
    createHero('deposit', 'deposit', {button}),
    createHero('trekline', 'contest', {contest: createLobbyContest(contestSeeds.squad)}),
    ...freeContests
      .filter(({renderType}) => renderType === 'gameScore')
      .slice(-1)
      .map(contest =>
        createHero('final-whistle', 'contest', {
          contest,
          ...(isSectioned && {image: createTileImage(contest)}),
        }),
      ),
    createHero('friends', 'referAFriend', {button}),
    createHero('rules', 'openWebview', {url: `${origin}/pages/rules`, isUrlExternal: false}),
    createHero('season', 'noOp'),
  ];
}

/** Lists all paid contests, which are always open, and the free contests with one of the given statuses. */
export function createLobby(world: World, options: LobbyOptions): ContestsLobby {
  const {isSectioned, statuses} = options;
  const paidContests = [contestSeeds.pickEm, contestSeeds.wheels, contestSeeds.squad].map(createLobbyContest);
  const freeContests = world.freeContests.all
    .filter(contest => statuses.includes(world.freeContests.getStatus(contest)))
    .map(contest => createFreeLobbyContest(contest, world));
  const sections: LobbySection[] = [
    {type: 'dfs', title: createText('lobby.sectionTitle.dfs'), contests: paidContests},
    {
      type: 'freeToPlay',
      title: createText('lobby.sectionTitle.pickEm'),
      contests: freeContests.map(contest => ({
        ...contest,
        lobby: {...contest.lobby, image: createTileImage(contest)},
      })),
    },
  ];
  return {
    contests: [...paidContests, ...freeContests],
    heroes: createHeroes(freeContests, options, world),
    sections: isSectioned ? sections : [],
  };
}
