import {useRef, useState} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';

import {CommunityTabEnum} from '@/constants/presentation';

/** Tolerance in points. The wins tab becomes active when its heading is this close to the top. */
const headingTolerance = 25;

/** Derives the active tab from the scroll position. */
export function useScrollTabs() {
  const offsets = useRef<{scroll: number; wins?: number}>({scroll: 0});
  const [activeTab, setActiveTab] = useState<CommunityTabEnum>(CommunityTabEnum.RECENT_SPINS);

  const updateActiveTab = (changedOffsets: Partial<typeof offsets.current>) => {
    Object.assign(offsets.current, changedOffsets);
    const {scroll, wins = Infinity} = offsets.current;
    const areSpinsAtTop = scroll < wins - headingTolerance;
    setActiveTab(areSpinsAtTop ? CommunityTabEnum.RECENT_SPINS : CommunityTabEnum.RECENT_WINS);
  };

  return {
    activeTab,
    getTabOffset: (tab: CommunityTabEnum) =>
      tab === CommunityTabEnum.RECENT_SPINS ? 0 : (offsets.current.wins ?? 0),
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      updateActiveTab({scroll: nativeEvent.contentOffset.y}),
    onWinsLayout: ({nativeEvent}: LayoutChangeEvent) => updateActiveTab({wins: nativeEvent.layout.y}),
  };
}
