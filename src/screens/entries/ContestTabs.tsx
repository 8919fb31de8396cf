/*
 * Draws a two-tab bar above a pager, with one page index driving both. Pressing a tab stores its
 * position in `tabs`, which selects the highlighted item and the visible child.
 */
import {useState, type ReactNode} from 'react';
import {View} from 'react-native';

import {PageSwitcher} from '@/components';
import {TrackingTabEnum} from '@/constants/presentation';

import {styles} from './ContestTabs.styles';
import {TrackingTabBarItem} from './TrackingTabBarItem';

const {OPEN_CONTESTS, CONTEST_HISTORY} = TrackingTabEnum;
/**
 * The order must match the children of `PageSwitcher`: index 0 shows `open`, index 1 shows
 * `history`.
 */
const tabs = [OPEN_CONTESTS, CONTEST_HISTORY];

/** Tabs for open and settled entries. Both stay mounted to preserve their scroll position. */
export function ContestTabs({open, history}: {open: ReactNode; history: ReactNode}) {
  const [page, setPage] = useState(0);
  return (
    <>
      <View role="tablist" style={styles.bar}>
        {tabs.map((type, index) => (
          <TrackingTabBarItem key={type} type={type} activeTab={tabs[page]} onPress={() => setPage(index)} />
        ))}
      </View>
      <PageSwitcher page={page}>
        {open}
        {history}
      </PageSwitcher>
    </>
  );
}
