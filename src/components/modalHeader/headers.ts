import {useEffect, useState} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {navigation} from '@/platform/navigation';

/** Gap between the status bar and a sheet, in points. iOS doesn't report it. */
const SHEET_OFFSET = 10;

/** Bottom edges of the modal headers by screen ID, in points from the top of the display. */
const headerBottoms = new Map<string, number>();
const listeners = new Set<() => void>();

/** Tells banners where a modal's header ends. Pass the header's height to the returned function. */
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

/** Returns the bottom edge of the visible `ModalHeader` in points, or 0 if there is none. */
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
