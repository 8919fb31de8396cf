import {createContext, useContext, useMemo} from 'react';

import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout, ScreenProps} from '@/platform/navigation/types';

const NavigationContext = createContext<ScreenProps | undefined>(undefined);

/** Tells everything below it which screen it stands in. */
export const NavigationProvider = NavigationContext.Provider;

/** A screen that is gone by the time of its command has nothing left to navigate. */
const ifStillShown = (command: Promise<void>) => command.catch(() => {});

/**
 * Navigation bound to a screen: the one named, else the one that the caller is drawn in, even while the same
 * screen is open a second time.
 */
export function useNavigation(componentId?: string) {
  const enclosing = useContext(NavigationContext)?.instanceId;
  const id = componentId ?? enclosing ?? '';
  return useMemo(
    () => ({
      push: (screen: ScreenLayout) => ifStillShown(navigation.push(id, screen)),
      pop: () => ifStillShown(navigation.pop(id)),
      popToRoot: () => ifStillShown(navigation.popToRoot(id)),
      mergeOptions: (options: NavigationOptions) => navigation.mergeOptions(id, options),
      dismissModal: () => ifStillShown(navigation.dismissModal(id)),
      dismissOverlay: () => ifStillShown(navigation.dismissOverlay(id)),
    }),
    [id],
  );
}
