import {useEffect, useState} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {navigation} from '@/platform/navigation';

/** In points. Distance between the status bar and an iOS sheet, which iOS doesn't report. */
const SHEET_OFFSET = 10;

/** Bottom edge of each modal header by screen ID, in points from the top of the device's screen. */
const headerBottoms = new Map<string, number>();
const listeners = new Set<() => void>();

/** Stores where a modal's header ends, so that banners appear below it. Call the returned function with the height. */
export function useReportHeaderHeight(screenId: string) {
  const {top} = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const {statusBarHeight} = navigation.constants();
    const isInSheet = top < statusBarHeight;
    headerBottoms.set(screenId, isInSheet ? statusBarHeight + SHEET_OFFSET + height : height);
    listeners.forEach(listener => listener());
    return () => void headerBottoms.delete(screenId);
  }, [screenId, top, height]);
  return setHeight;
}

/** Returns the bottom edge of the visible modal's header in points, or 0 if the visible screen has no `ModalHeader`. */
export const getVisibleHeaderBottom = () =>
  [...headerBottoms].find(([screenId]) => navigation.isOnTop(screenId))?.[1] ?? 0;

/** Calls the listener when another screen appears or a header's height changes. Returns an unsubscribe function. */
export function onVisibleHeaderChange(listener: () => void) {
  const unsubscribe = navigation.addListener('componentDidAppear', listener);
  listeners.add(listener);
  return () => {
    unsubscribe();
    listeners.delete(listener);
  };
}
