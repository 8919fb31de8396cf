import {useLayoutEffect, useState, useSyncExternalStore, type ReactNode} from 'react';

/** The mounted windows of the app, oldest first. */
let windows: readonly object[] = [];
/** The window whose screens are mounted. */
let activeWindow: object | undefined;

const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(listener => listener());

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Renders `children` only in the newest window. Android creates a new window before it destroys the old one, for
 * example after a change of the display size. Screens, streams, and listeners are singletons, so the old window must
 * release them first.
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

/** Marks the window as active while its screens are mounted. */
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
