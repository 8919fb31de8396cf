/*
 * Tests tab selection and presses through the accessibility roles and states that the tabs expose.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';

import {TrophyIcon} from '@/icons';

import {renderTabBar} from './renderTabBar';
import {TabItem} from './TabItem';

/**
 * Created once, outside the test, so that `rerender` updates the same component instead of
 * mounting a new one.
 */
const TabBar = renderTabBar({
  tabs: [
    {id: 'open', icon: TrophyIcon, i18nKey: 'Open'},
    {id: 'history', icon: TrophyIcon, i18nKey: 'History'},
  ],
});

test('a tab bar marks the tab of the current page as selected, and opens the page of a pressed tab', () => {
  const goToPage = jest.fn();
  const {rerender} = render(<TabBar activeTab={1} goToPage={goToPage} />);
  expect(screen.getAllByRole('tab', {selected: true})).toEqual([screen.getByRole('tab', {name: 'History'})]);

  fireEvent.press(screen.getByRole('tab', {name: 'Open'}));
  // The pager receives the tab's page index, not its `id`.
  expect(goToPage.mock.calls).toEqual([[0]]);

  // Without `goToPage`, a press must do nothing, so `Open` stays selected.
  rerender(<TabBar activeTab={0} />);
  fireEvent.press(screen.getByRole('tab', {name: 'History'}));
  expect(screen.getByRole('tab', {selected: true, name: 'Open'})).toBeOnTheScreen();
});

test('a disabled tab ignores presses but looks enabled', () => {
  const onPress = jest.fn();
  render(<TabItem text="Soon" disabled onPress={onPress} />);
  const tab = screen.getByRole('tab', {name: 'Soon'});
  fireEvent.press(tab);
  expect(onPress).not.toHaveBeenCalled();
  // `TabItem` turns off the disabled look with `visualDisable={false}`.
  expect(tab).toHaveStyle({opacity: 1});
});
