import {createContext, useContext, useEffect, useMemo, useSyncExternalStore} from 'react';
import {Keyboard} from 'react-native';

import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout, ScreenProps} from '@/platform/navigation/types';
import {useIsMounted} from '@/utils/useIsMounted';

import type {ModalScreen} from './modals';
import {openWhenIdle, type OpenConditions} from './openWhenIdle';

const NavigationContext = createContext<ScreenProps | undefined>(undefined);

/** Tells everything below it which screen it stands in. */
export const NavigationProvider = NavigationContext.Provider;

/** A screen that is gone by the time of its command has nothing left to navigate. */
const ignoreIfClosed = (command: Promise<void>) => command.catch(() => {});

/**
 * Navigation bound to a screen: the one named, else the one that the caller is drawn in, even while the same
 * screen is open a second time.
 */
export function useNavigation(componentId?: string) {
  const enclosing = useContext(NavigationContext)?.instanceId;
  const id = componentId ?? enclosing ?? '';

  const isMounted = useIsMounted();

  return useMemo(() => {
    const isCurrentPage = () => isMounted.current && !navigation.getScreenAbove(id);
    return {
      /** The second half of a double tap finds the new screen there and does nothing. */
      push: async (screen: ScreenLayout) => {
        if (navigation.getScreenAbove(id)?.name === screen.name) return;
        // Phones would close it only when the new screen is there, which would then grow.
        Keyboard.dismiss();
        await ignoreIfClosed(navigation.push(id, screen));
      },
      /**
       * Hands on an answer as long as the player waits for it. Who has gone elsewhere is not called back, and nothing
       * more is done in their name. For questions: what a request has changed must be noted wherever the player is.
       */
      resumeIfCurrentPage: async <Answer>(answer: Promise<Answer>) => {
        await answer.catch(() => {});
        return isCurrentPage() ? answer : new Promise<never>(() => {});
      },
      /** For what must end properly even when the player has gone elsewhere. */
      isCurrentPage: isCurrentPage,
      /** Above this screen, when it comes in nobody's way. */
      openWhenIdle: (page: ModalScreen, occasion: Omit<OpenConditions, 'screenId'>) =>
        openWhenIdle(page, {...occasion, screenId: id}),
      isOnTop: () => navigation.isOnTop(id),
      /** For what is paid for: who closes its screen takes the press back, whatever else may cover it. */
      isOpen: () => isMounted.current && (!id || navigation.isOpen(id)),
      pop: () => ignoreIfClosed(navigation.pop(id)),
      /** Back to this screen itself. */
      popToThisScreen: () => ignoreIfClosed(navigation.popTo(id)),
      popToRoot: () => ignoreIfClosed(navigation.popToRoot(id)),
      mergeOptions: (options: NavigationOptions) => navigation.mergeOptions(id, options),
      dismissModal: () => ignoreIfClosed(navigation.dismissModal(id)),
      dismissOverlay: () => ignoreIfClosed(navigation.dismissOverlay(id)),
    };
  }, [id, isMounted]);
}

/** Tells later whether the player still looks at the same page. */
export function createPageGuard() {
  const seen = () => navigation.getTopScreen()?.instanceId;
  const page = seen();
  return {isStillThere: () => seen() === page};
}

function onViewChange(listener: () => void) {
  const stops = [
    navigation.addListener('componentDidAppear', listener),
    navigation.addListener('componentDidDisappear', listener),
  ];
  return () => stops.forEach(stop => stop());
}

/** Whether the player sees the screen that the caller is drawn in: no other tab, screen or modal. */
export function useIsScreenInView() {
  const id = useContext(NavigationContext)?.instanceId ?? '';
  return useSyncExternalStore(onViewChange, () => navigation.isInView(id));
}

/** The same for what draws nothing: tells at once, and after every change. Outside of screens all is in view. */
export function useScreenInViewListener(onChange: (isInView: boolean) => void) {
  const id = useContext(NavigationContext)?.instanceId;
  useEffect(() => {
    const tell = () => onChange(!id || navigation.isInView(id));
    tell();
    return onViewChange(tell);
  }, [id, onChange]);
}
