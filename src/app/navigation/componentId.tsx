import {createContext, useContext, useMemo} from 'react';

import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout} from '@/platform/navigation/types';

const NavigationContext = createContext<{componentId: string} | undefined>(undefined);

/** Tells everything below it which screen it stands in. */
export const NavigationProvider = NavigationContext.Provider;

/** Navigation bound to a screen: the one named, else the one that the caller is drawn in. */
export function useNavigation(componentId?: string) {
  const enclosing = useContext(NavigationContext)?.componentId;
  const id = componentId ?? enclosing ?? '';
  return useMemo(
    () => ({
      push: (screen: ScreenLayout) => navigation.push(id, screen),
      pop: () => navigation.pop(id),
      popToRoot: () => navigation.popToRoot(id),
      mergeOptions: (options: NavigationOptions) => navigation.mergeOptions(id, options),
      dismissModal: () => navigation.dismissModal(id),
      dismissOverlay: () => navigation.dismissOverlay(id),
    }),
    [id],
  );
}
