/*
 * Renders the level-up modal through the app's screen setup and checks its texts and its rewards
 * button. The table covers the choice of subtitle, and the last test covers leaving for the
 * promotions tab.
 */
import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

prepareBackend({signedInAs: 'ann'});

const renderTakeover = (inputs: {_id: string; level: number; rewards?: string}) =>
  renderScreen({name: NAVIGATION_SCREENS.LOYALTY.LEVEL_TAKEOVER, inputs});

// The cases pair global and game levels with filled, empty and absent rewards. The `chess` case
// has no subtitle of its own and must fall back to the global one.
test.each([
  [{_id: 'global', level: 12, rewards: '1 Profit Boost'}, 'Congratulations!\nYou Leveled Up!'],
  [{_id: 'pickEm', level: 2, rewards: ''}, "New Pick'em\nLevel Unlocked!"],
  [{_id: 'wheels', level: 3}, 'New Whirlo\nLevel Unlocked!'],
  [{_id: 'squad', level: 4, rewards: '1 Golden Wheel'}, 'New Trekline\nReward Unlocked!'],
  [{_id: 'chess', level: 5}, 'Congratulations!\nYou Leveled Up!'],
])('LevelTakeover with the level %j shows the subtitle "%s"', async (info, subtitle) => {
  await renderTakeover(info);
  expect(screen.getByText(subtitle)).toBeOnTheScreen();
  expect(screen.getByText(`LEVEL ${info.level}`)).toBeOnTheScreen();
  // Uses a query that returns an empty list, because `getAllByText` would throw for game levels.
  expect(screen.queryAllByText('GO VIEW REWARDS')).toHaveLength(info._id === 'global' ? 1 : 0);
});

test('the rewards button of LevelTakeover closes the modal and shows the promotions tab', async () => {
  const mergeOptions = jest.spyOn(navigation, 'mergeOptions');
  await renderTakeover({_id: 'global', level: 2});
  await press('GO VIEW REWARDS');
  // The modal may close some time after the press, so wait until its title is gone.
  await waitFor(() => expect(screen.queryByText('LEVEL 2')).toBeNull());
  expect(mergeOptions).toHaveBeenCalledWith('@NavigationRoots/BottomTabs', {
    bottomTabs: {currentTabIndex: 4},
  });
});
