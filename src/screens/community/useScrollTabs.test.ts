/*
 * Feeds the hook bare scroll and layout events, and checks at which position the active tab
 * switches.
 */
import {act, renderHook} from '@testing-library/react-native';

import {useScrollTabs} from './useScrollTabs';

test('useScrollTabs activates the wins tab when the wins reach the top', () => {
  const {result} = renderHook(useScrollTabs);
  const scrollTo = (y: number) =>
    act(() => result.current.onScroll({nativeEvent: {contentOffset: {y}}} as never));
  expect(result.current.activeTab).toBe('recentSpins');
  // Before their layout, the wins have no known offset, so the spins stay active.
  scrollTo(0);
  expect(result.current.activeTab).toBe('recentSpins');

  act(() => result.current.onWinsLayout({nativeEvent: {layout: {y: 900}}} as never));
  // With the wins at 900 and a tolerance of 25, the switch happens at exactly 875.
  scrollTo(874);
  expect(result.current.activeTab).toBe('recentSpins');
  scrollTo(875);
  expect(result.current.activeTab).toBe('recentWins');
});
