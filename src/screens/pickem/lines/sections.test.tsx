import {render, screen} from '@testing-library/react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {store} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';
import {questionGroup} from '@/testing/fixtures';
import {wrapper} from '@/testing/providers';
import {press} from '@/testing/screens';

import {ContestAd} from './ContestAd';
import {EmptySection} from './EmptySection';
import {OverUnderSectionHeader} from './OverUnderSectionHeader';

const MINUTE = 60_000;
/** With room for machines that take their time. */
const inMinutes = (minutes: number) => new Date(Date.now() + (minutes + 0.5) * MINUTE).toISOString();
const promoData = (lockTime: string) => ({isPromo: true, type: 'freeSquare', lockTime});

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

test.each([
  ['less than five hours away', inMinutes(299), /Locks In 04:5\d:\d\d/],
  ['five hours away', inMinutes(300), /Tonight/],
  ['over', inMinutes(-10), /Locks In 00:00:00/],
  ['not a time', 'Infinity', /Tonight/],
])('a lock that is %s', (_, lockTime, text) => {
  render(<OverUnderSectionHeader section={{...questionGroup, lockTime, timeInfo: {k: 'Tonight'}}} />, {
    wrapper,
  });
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test.each([
  ['by itself', {}, true, true],
  ['in a contest', {hidePromoHeader: true}, false, true],
  ['in a review', {hidePromoHeader: true, forSummary: true}, false, false],
])('a promotion %s', (_, flags, hasTitle, hasTagline) => {
  const section = {...questionGroup, lockTime: inMinutes(900), promoData: promoData(inMinutes(100))};
  render(<OverUnderSectionHeader section={section} {...flags} />, {wrapper});
  expect(screen.queryAllByText(/LIMITED TIME PROMO/)).toHaveLength(Number(hasTitle));
  expect(screen.queryAllByText(/Promo ends in 01:/)).toHaveLength(Number(hasTitle));
  expect(screen.queryAllByText('FREE PICK')).toHaveLength(Number(hasTagline));
});

test.each([
  ['mlb', 'MLB Currently Unavailable', /^Baseball will be/],
  ['curling', 'CURLING Currently Unavailable', /^CURLING will be/],
])('a league without questions: %s', (league, title, text) => {
  const toggleHeader = jest.fn();
  const page = (isActive: boolean) => (
    <EmptySection league={league} type="overUnder" isActive={isActive} toggleHeader={toggleHeader} />
  );
  const {rerender} = render(page(false));
  expect(screen.getByText(title)).toBeOnTheScreen();
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(toggleHeader).not.toHaveBeenCalled();
  rerender(page(true));
  expect(toggleHeader).toHaveBeenCalledWith(true);
});

test.each([
  ['squad', 'Trekline', undefined, {name: '@squad/contest', inputs: {contestId: 'c2', league: 'nba'}}],
  ['squad', 'Trekline', 'nfl', {name: '@squad/contest', inputs: {league: 'nfl'}}],
  ['wheels', 'Whirlo', undefined, {inputs: {league: 'nba', periodClassifier: 'firstHalf'}}],
])('an advertisement of a %s contest leads to %s, about %s', async (renderType, game, league, opened) => {
  const push = jest.spyOn(navigation, 'push').mockReset().mockResolvedValue();
  store.dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
  render(
    <ContestAd
      contestAdvertisement={{image: {path: '/ad.png'}, contestId: 'c2', renderType, league}}
      activeLeague="nba"
      activePeriodClassifier="firstHalf"
    />,
    {wrapper},
  );
  await press(`Play ${game}`);
  expect(push).toHaveBeenCalledWith('@NavigationRoots/Lobby', expect.objectContaining({}));
  expect(push.mock.calls[0]?.[1]).toMatchObject(opened);
  expect(store.getState().ui.viewingPickEmLobby).toBe(false);
});

test('other kinds of contests are not advertised', () => {
  const image = {path: '/ad.png'};
  render(<ContestAd contestAdvertisement={{image, contestId: 'c2', renderType: 'multiLine'}} />, {wrapper});
  expect(screen.toJSON()).toBeNull();
});
