import {useRef, useState} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';

import {CommunityTabEnum} from '@/constants/presentation';

/** A heading this near to the top counts as reached. */
const tolerance = 25;

/** Tells which of the two lists the player is reading, and where each begins. */
export function useScrollTabs() {
  const place = useRef<{offset: number; wins?: number}>({offset: 0});
  const [activeTab, setActiveTab] = useState<CommunityTabEnum>(CommunityTabEnum.RECENT_SPINS);

  const move = (change: Partial<typeof place.current>) => {
    Object.assign(place.current, change);
    const {offset, wins = Infinity} = place.current;
    setActiveTab(offset < wins - tolerance ? CommunityTabEnum.RECENT_SPINS : CommunityTabEnum.RECENT_WINS);
  };

  return {
    activeTab,
    getTabOffset: (tab: CommunityTabEnum) =>
      tab === CommunityTabEnum.RECENT_SPINS ? 0 : (place.current.wins ?? 0),
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      move({offset: nativeEvent.contentOffset.y}),
    onWinsLayout: ({nativeEvent}: LayoutChangeEvent) => move({wins: nativeEvent.layout.y}),
  };
}
