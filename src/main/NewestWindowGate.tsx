import {useLayoutEffect, useState, useSyncExternalStore, type ReactNode} from 'react';

/** Mounted windows, oldest first. */
let windows: readonly object[] = [];
/** The only window that currently renders the app. */
let activeWindow: object | undefined;

const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(listener => listener());

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Mounts `children` only in the newest window, because Android can create a new window before it destroys the old one.
 */
export function NewestWindowGate({children}: {children: ReactNode}) {
  const [thisWindow] = useState(() => ({}));
  useLayoutEffect(() => {
    windows = [...windows, thisWindow];
    notifyListeners();
    return () => {
      windows = windows.filter(other => other !== thisWindow);
      notifyListeners();
    };
  }, [thisWindow]);

  const canRender = () => {
    const newestWindow = windows.at(-1) ?? thisWindow;
    const isOldWindowReleased = !activeWindow || activeWindow === thisWindow;
    return newestWindow === thisWindow && isOldWindowReleased;
  };
  const isActive = useSyncExternalStore(subscribe, canRender, canRender);
  return isActive && <ActiveWindow id={thisWindow}>{children}</ActiveWindow>;
}

function ActiveWindow({id, children}: {id: object; children: ReactNode}) {
  useLayoutEffect(() => {
    activeWindow = id;
    return () => {
      activeWindow = undefined;
      notifyListeners();
    };
  }, [id]);
  return children;
}
