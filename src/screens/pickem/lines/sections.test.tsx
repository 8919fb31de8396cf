/*
 * Renders the section components with real English texts and checks what the player sees or
 * triggers. The header tests place lock times around the moment when a countdown replaces the
 * scheduled time. The others cover the message of an empty tab and the navigation that starts from
 * an advertisement, including its effect on the shared store.
 */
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
/** Adds half a minute so that slow test runs don't change the displayed minute. */
const minutesFromNow = (minutes: number) => new Date(Date.now() + (minutes + 0.5) * MINUTE).toISOString();
const createPromoData = (lockTime: string) => ({isPromo: true, type: 'freeSquare', lockTime});

// Uses the bundled English texts, since the tests below look for displayed words and not for
// translation keys.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

// The first two rows enclose the limit. With the added half minute, 299 gives 4:59:30 and shows a
// countdown, while 300 gives 5:00:30 and still shows the start time.
test.each([
  ['a countdown in the last five hours before the lock', minutesFromNow(299), /Locks In 04:5\d:\d\d/],
  ['the start time five hours before the lock', minutesFromNow(300), /Tonight/],
  ['zero after the lock', minutesFromNow(-10), /Locks In 00:00:00/],
  ['the start time if the lock time is invalid', 'Infinity', /Tonight/],
])('the header of a question group shows %s', (_, lockTime, text) => {
  render(<OverUnderSectionHeader section={{...questionGroup, lockTime, timeInfo: {k: 'Tonight'}}} />, {
    wrapper,
  });
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test.each([
  ['a title and a tagline by default', {}, true, true],
  ['only a tagline in a contest', {hidePromoHeader: true}, false, true],
  ['neither title nor tagline on the review screen', {hidePromoHeader: true, forSummary: true}, false, false],
])('the header of a promotion shows %s', (_, flags, hasTitle, hasTagline) => {
  // The two lock times differ on purpose. The promotion ends in 100.5 minutes, or 1:40:30, so a
  // countdown starting with "01:" must come from `promoData` and not from the group's 900 minutes.
  const section = {
    ...questionGroup,
    lockTime: minutesFromNow(900),
    promoData: createPromoData(minutesFromNow(100)),
  };
  render(<OverUnderSectionHeader section={section} {...flags} />, {wrapper});
  // `Number` turns the flag into 1 or 0, so one assertion covers both presence and absence.
  expect(screen.queryAllByText(/LIMITED TIME PROMO/)).toHaveLength(Number(hasTitle));
  expect(screen.queryAllByText(/Promo ends in 01:/)).toHaveLength(Number(hasTitle));
  expect(screen.queryAllByText('FREE PICK')).toHaveLength(Number(hasTagline));
});

// The second league shows the fallback: its id appears in capitals in both texts, whereas `mlb`
// gets the name of its sport.
test.each([
  ['mlb', 'MLB Currently Unavailable', /^Baseball will be/],
  ['curling', 'CURLING Currently Unavailable', /^CURLING will be/],
])(
  'an empty %s tab shows a message, and makes the tab bar visible when it is selected',
  (league, title, text) => {
    const toggleHeader = jest.fn();
    const createSection = (isActive: boolean) => (
      <EmptySection league={league} type="overUnder" isActive={isActive} toggleHeader={toggleHeader} />
    );
    // Starts inactive to show that rendering alone doesn't call `toggleHeader`. The rerender then
    // changes only `isActive`.
    const {rerender} = render(createSection(false));
    expect(screen.getByText(title)).toBeOnTheScreen();
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(toggleHeader).not.toHaveBeenCalled();
    rerender(createSection(true));
    expect(toggleHeader).toHaveBeenCalledWith(true);
  },
);

// Without a `league` of its own, the advertisement uses the active tab's `nba`. With `nfl` set,
// that value wins.
test.each([
  [
    'squad',
    'in the league of the selected tab',
    'Trekline',
    undefined,
    {name: '@squad/contest', inputs: {contestId: 'c2', league: 'nba'}},
  ],
  ['squad', 'in its own league', 'Trekline', 'nfl', {name: '@squad/contest', inputs: {league: 'nfl'}}],
  [
    'wheels',
    'in the league and period of the selected tab',
    'Whirlo',
    undefined,
    {inputs: {league: 'nba', periodClassifier: 'firstHalf'}},
  ],
])('an advertisement opens its %s contest %s', async (renderType, _, game, league, openedScreen) => {
  // `mockReset` drops the calls of earlier rows, so `mock.calls[0]` belongs to this one. The
  // resolved value stands in for the real navigation.
  const push = jest.spyOn(navigation, 'push').mockReset().mockResolvedValue();
  // Set to true first, so the final check proves that the press cleared it.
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
  // Matches a subset, so a row lists only the inputs that matter to it.
  expect(push.mock.calls[0]?.[1]).toMatchObject(openedScreen);
  expect(store.getState().ui.viewingPickEmLobby).toBe(false);
});

test("ContestAd renders nothing for a pick'em contest", () => {
  const image = {path: '/ad.png'};
  render(<ContestAd contestAdvertisement={{image, contestId: 'c2', renderType: 'multiLine'}} />, {wrapper});
  expect(screen.toJSON()).toBeNull();
});
