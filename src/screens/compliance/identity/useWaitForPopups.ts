import {useEffect, useRef} from 'react';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';

/**
 * For news that comes while a popup may ask the player something. Another popup above it would catch the tap that was
 * meant as the answer, so the news waits. Answers nobody whose screen is gone by then.
 */
export function useWaitForPopups() {
  const standing = useRef(new Set<string>());
  const goOn = useRef(() => {});

  useEffect(() => {
    const stops = [
      navigation.addListener('componentDidAppear', ({componentName, instanceId}) => {
        if (componentName === NAVIGATION_SCREENS.GENERAL.POPUP) standing.current.add(instanceId);
      }),
      navigation.addListener('componentDidDisappear', ({instanceId}) => {
        if (standing.current.delete(instanceId) && !standing.current.size) goOn.current();
      }),
    ];
    return () => stops.forEach(stop => stop());
  }, []);

  return async () => {
    if (standing.current.size) await new Promise<void>(resolve => (goOn.current = resolve));
  };
}
