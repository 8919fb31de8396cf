import {useEffect, useState} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {navigation} from '@/platform/navigation';

/** iOS lets sheets begin this far below the status bar, and tells nobody. */
const ABOVE_SHEET = 10;

/** How far down the headers reach on the screen that each stands on. */
const ends = new Map<string, number>();
const readers = new Set<() => void>();

/** Keeps what banners ask for. Takes the header's height. */
export function useReportHeaderHeight(screenId: string) {
  const {top} = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const {statusBarHeight} = navigation.constants();
    const isInSheet = top < statusBarHeight;
    ends.set(screenId, isInSheet ? statusBarHeight + ABOVE_SHEET + height : height);
    readers.forEach(reader => reader());
    return () => void ends.delete(screenId);
  }, [screenId, top, height]);
  return setHeight;
}

/** Where the header of the screen in sight ends, if it is a modal's. */
export const getVisibleHeaderBottom = () =>
  [...ends].find(([screenId]) => navigation.isOnTop(screenId))?.[1] ?? 0;

/** Tells when another screen comes into sight, and when its header has found its place. */
export function onVisibleHeaderChange(reader: () => void) {
  const stop = navigation.addListener('componentDidAppear', reader);
  readers.add(reader);
  return () => {
    stop();
    readers.delete(reader);
  };
}
