import {createContext, useContext, useEffect, useMemo, useSyncExternalStore} from 'react';
import {Keyboard} from 'react-native';

import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout, ScreenProps} from '@/platform/navigation/types';
import {useIsMounted} from '@/utils/useIsMounted';

import type {ModalScreen} from './modals';
import {openWhenIdle, type OpenConditions} from './openWhenIdle';

const NavigationContext = createContext<ScreenProps | undefined>(undefined);

/** Tells `useNavigation` which screen contains the component. */
export const NavigationProvider = NavigationContext.Provider;

/** Navigation commands reject if the screen has already closed. */
const ignoreIfClosed = (command: Promise<void>) => command.catch(() => {});

/**
 * Returns navigation commands for the screen with `componentId`. Defaults to the screen that contains the caller.
 *
 * After an `await`, the player may have left the screen. These functions check for that:
 *
 * | the screen is …                    | `isOpen` | `isCurrentPage` | `isOnTop` |
 * | ---------------------------------- | -------- | --------------- | --------- |
 * | visible                            | true     | true            | true      |
 * | behind a modal, or in a hidden tab | true     | true            | false     |
 * | behind a screen pushed above it    | true     | false           | false     |
 * | closing, but still mounted         | false    | true            | false     |
 * | closed                             | false    | false           | false     |
 *
 * - `isOpen`: for payments, which continue while the player visits another screen or tab.
 * - `isCurrentPage`: for the next step on this screen, such as pushing another screen or closing this one.
 * - `resumeIfCurrentPage`: like `isCurrentPage`, but stops the calling function if the player has left.
 * - `isOnTop`: for actions that make sense only if the player sees the screen. Ignores popups and banners.
 * - `useIsScreenInView`: like `isOnTop`, for rendering. It re-renders the component when the value changes.
 */
export function useNavigation(componentId?: string) {
  const enclosingScreenId = useContext(NavigationContext)?.instanceId;
  const id = componentId ?? enclosingScreenId ?? '';

  const isMounted = useIsMounted();

  return useMemo(() => {
    const isCurrentPage = () => isMounted.current && !navigation.getScreenAbove(id);
    return {
      /** Pushes a screen, unless the first tap of a double tap has already pushed it. */
      push: async (screen: ScreenLayout) => {
        if (navigation.getScreenAbove(id)?.name === screen.name) return;
        // Close the keyboard first. Otherwise, it would close later and resize the new screen.
        Keyboard.dismiss();
        await ignoreIfClosed(navigation.push(id, screen));
      },
      isOpen: () => isMounted.current && (!id || navigation.isOpen(id)),
      isCurrentPage,
      /**
       * Returns the result of `promise` if this is still the current page. Otherwise, the returned promise never
       * settles, so the code after the `await` doesn't run. Don't use it if that code must always run, for example to
       * save a change.
       */
      resumeIfCurrentPage: async <Result>(promise: Promise<Result>) => {
        await promise.catch(() => {});
        return isCurrentPage() ? promise : new Promise<never>(() => {});
      },
      isOnTop: () => navigation.isOnTop(id),
      openWhenIdle: (modal: ModalScreen, conditions: Omit<OpenConditions, 'screenId'>) =>
        openWhenIdle(modal, {...conditions, screenId: id}),
      pop: () => ignoreIfClosed(navigation.pop(id)),
      /** Closes all screens that were pushed above this one. */
      popToThisScreen: () => ignoreIfClosed(navigation.popTo(id)),
      popToRoot: () => ignoreIfClosed(navigation.popToRoot(id)),
      mergeOptions: (options: NavigationOptions) => navigation.mergeOptions(id, options),
      dismissModal: () => ignoreIfClosed(navigation.dismissModal(id)),
      dismissOverlay: () => ignoreIfClosed(navigation.dismissOverlay(id)),
    };
  }, [id, isMounted]);
}

/** Captures the top screen so that callers can check later whether it's still on top. */
export function createPageGuard() {
  const getTopScreenId = () => navigation.getTopScreen()?.instanceId;
  const initialId = getTopScreenId();
  return {isStillOnTop: () => getTopScreenId() === initialId};
}

function subscribeToScreenChanges(listener: () => void) {
  const unsubscribers = [
    navigation.addListener('componentDidAppear', listener),
    navigation.addListener('componentDidDisappear', listener),
  ];
  return () => unsubscribers.forEach(unsubscribe => unsubscribe());
}

/** Returns whether the screen that contains the caller is visible. Ignores popups and banners. */
export function useIsScreenInView() {
  const id = useContext(NavigationContext)?.instanceId ?? '';
  return useSyncExternalStore(subscribeToScreenChanges, () => navigation.isInView(id));
}

/**
 * Calls `onChange` when the component mounts, and whenever any screen appears or disappears. Unlike
 * `useIsScreenInView`, this hook doesn't re-render the component.
 */
export function useScreenInViewListener(onChange: (isInView: boolean) => void) {
  const id = useContext(NavigationContext)?.instanceId;
  useEffect(() => {
    const reportVisibility = () => onChange(!id || navigation.isInView(id));
    reportVisibility();
    return subscribeToScreenChanges(reportVisibility);
  }, [id, onChange]);
}
